/// <summary>What a spin was paid with.</summary>
public enum SpinSource { Daily, Stored, Ad, Golden }
