/// <summary>What turns in a spin: the disc under the pin, or the pin round the disc.</summary>
public enum FortuneWheelRotationType { WHEEL, PIN }
