/// <summary>A rocket's picture, smoke and sparks.</summary>
public enum RocketColor { Red, Blue, Purple }
