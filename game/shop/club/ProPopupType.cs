/// <summary>The club's two sales popups; each name is also that of its analytics event.</summary>
public enum ProPopupType { pro_popup, trial_pro_popup }
