/// <summary>What a short message during play is about.</summary>
public enum InfoMessageType
{
    WORDLENGTH = 1,
    SAMEWORD,
    INVALIDWORD,
    BUTTERFLYTIMER,
    THREELETTER,
    SHOPFIRSTLEVEL,
}
