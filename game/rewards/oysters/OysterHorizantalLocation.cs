/// <summary>On which side of the board an oyster lies.</summary>
public enum OysterHorizantalLocation { Right, Left }
