using Brio.Tavik.Admin;
using Brio.Tavik.GameData;
using Lumo;
using Xunit;

/// <summary>Where remote values come from, and that the shipped ones can be read.</summary>
public class RemoteValueTests
{
    [Fact]
    public void The_order_of_sources() => FreshRun.Of(OrderOfSources);

    private static void OrderOfSources()
    {
        var service = new RemoteValuesFake();
        Services.RemoteValues = service;
        Preferences.SetString(RemoteConfigManager.LAST_FETCHED_KEY, "hint_price∫70\nbroken line\nhint_price∫71\ncell_anim∫ -3 ");
        Scenes.Add("Test", _ => { });
        Stage.Start("Test", RemoteConfigManager.EarlyInit);

        Assert.Equal(70, RC.hint_price.GetIntValue());
        Assert.Equal(-3, RemoteConfigManager.GetIntValue("cell_anim", 0));
        Assert.Equal(250, RC.starting_coin.GetIntValue());
        Assert.Equal(5, RemoteConfigManager.GetIntValue("Cell_anim", 5));

        var told = new List<string>();
        RemoteConfigManager.AddFetchListener(ok => told.Add("completed " + ok));
        RemoteConfigManager.AddFetchListener(() => told.Add("succeeded"));
        RemoteConfigManager.Init();
        service.Answer(("hint_price", "80"), ("text", "a\nb"), ("bad", "a∫b"));
        Frames(3);
        Assert.Equal(["succeeded", "completed True"], told);
        Assert.Equal(80, RC.hint_price.GetIntValue());
        Assert.Equal("hint_price∫80\ntext∫a b", Preferences.GetString(RemoteConfigManager.LAST_FETCHED_KEY));
        Assert.Equal(250, RC.starting_coin.GetIntValue());
        Assert.Equal(5, RemoteConfigManager.GetIntValue("cell_anim_unknown", 5));

        // A fetch that fails later changes nothing.
        RemoteConfigManager.Fetch();
        service.Fail();
        Frames(3);
        Assert.False(RemoteConfigManager.FetchStatus);
        Assert.Equal(80, RC.hint_price.GetIntValue());
        Assert.StartsWith("hint_price∫80", Preferences.GetString(RemoteConfigManager.LAST_FETCHED_KEY));

        RemoteConfigPanel.ModifiedParametersDict["hint_price"] = "90";
        Assert.Equal(90, RC.hint_price.GetIntValue());
    }

    private static void Frames(int count)
    {
        for (var i = 0; i < count; i++) Stage.Frame(1 / 60f);
    }
}
