namespace Lumo.Sounds;

/// <summary>One note of a struck or plucked instrument.</summary>
internal delegate void Stroke(Tape tape, double at, string note, double level, double pan, double ring);
