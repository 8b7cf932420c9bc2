using Brio.Tavik.Core;
using Lumo;
using SkiaSharp;

namespace Brio.Tavik.Admin;

/// <summary>The testers' panel over the whole screen: the main page, and a tab for each further one. A second tap on a tab leads back.</summary>
public sealed class AdminPanel : Component
{
    /// <summary>The size of a page.</summary>
    public const float PageWidth = 690, PageHeight = 990;

    /// <summary>Above the game, but below the banner, so that a tester sees what the banner's buttons do.</summary>
    private const int Layer = 3900;

    private static readonly ButtonStyle ActiveTab = new(new SKColor(193, 195, 199), Look.Ink);
    private static readonly ButtonStyle InactiveTab = new(new SKColor(130, 129, 131), Look.White);

    private readonly List<(Button Tab, Node Page)> _pages = [];
    private Node _mainPanel = null!;
    private Node _tabs = null!;

    protected override void OnBuild()
    {
        Node.Layer = Layer;
        Node.BlocksTouches = Node.Covers = true;
        Node.Add(new BackKeyCatcher(SuperUser.CloseAdminPanel));
        Node.Add(new Shape(new Surface(Look.Paper.Fill)));
        Node.Add(new Node("Title", Rect.OnScreenTop(30, 40, 500, 72)) { new Label(Look.Title, "Admin") { Align = Align.Left } });
        Node.Add(new Node("Close", Rect.OnScreenTop(648, 40, 72, 72)) { new Button(Look.Close, SuperUser.CloseAdminPanel) { LineIcon = "close" } });
        Node.Add(_tabs = new Node("Tabs", Rect.OnScreenTop(30, 128, PageWidth, 68)) { new Row { Gap = 12, Stretch = true } });
        _mainPanel = AddPage("Main", new MainPanel());
        AddTab(AddPage("Remote", new RemoteConfigPanel()));
        AddTab(AddPage("Ads", new AdPanelScript()));
        if (DeveloperData.Instance.CustomAdminPanel is { } make) AddTab(AddPage("Game", new GamePage(make)));
        AddTab(AddPage("Console", new DebugConsolePage()));
        Scenes.Loaded += _ => Node.Active = false;
    }

    private Node AddPage(string name, Component content)
    {
        var page = new Node(name, Rect.OnScreenTop(30, 220, PageWidth, PageHeight)) { content };
        Node.Add(page);
        return page;
    }

    private void AddTab(Node page)
    {
        var tab = new Button(InactiveTab, () => Toggle(page)) { Text = page.Name, Rest = 0 };
        _tabs.Add(new Node(page.Name, Rect.Centre(0, 0)) { tab, new Grow() });
        _pages.Add((tab, page.Hidden()));
    }

    private void Toggle(Node tapped)
    {
        _mainPanel.Active = tapped.Active;
        foreach (var (tab, page) in _pages)
        {
            page.Active = page == tapped && !_mainPanel.Active;
            tab.Style = page.Active ? ActiveTab : InactiveTab;
        }
    }

    /// <summary>The game's own page; made when it is first opened, and scaled to the panel's width.</summary>
    private sealed class GamePage(Func<Node> make) : Component
    {
        protected override void OnStart()
        {
            var content = make();
            Node.Add(content);
            content.Scale = new(PageWidth / content.Size.X);
        }
    }
}
