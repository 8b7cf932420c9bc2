/// <summary>A golden butterfly's package takes longer, and may hold hints and hammers too.</summary>
public enum ButterflyTypes { Normal, Golden }
