using Lumo;

namespace codesubmodule;

/// <summary>The menu's landscapes without and with the club.</summary>
public sealed record ExploreButtonModel(Node proBG, Node normalBgBack, Node normalBgTop);
