using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Lumo;

namespace Brio.Tavik.GameData;

/// <summary>The social network: it gets milestones, and the player can log in with it.</summary>
public static class SocialNetwork
{
    private static readonly string[] Permissions = ["public_profile", "email"];

    private static Action<string>? _LoginCallback;

    private static ISocialService Service => Services.Social;

    public static void Init()
    {
        if (Service.IsInitialized)
        {
            Log.Info(Tag.FB, "Successfully initialized Social SDK");
            Service.Activate();
            return;
        }
        Log.Info(Tag.FB, "Social SDK trying to initialize");
        Service.Init(OnInitialized, OnHidden);
    }

    public static void LogEvent(string name)
    {
        Service.Log(name);
        Log.Info(Tag.DATA, $"Social event named {name} is logged");
    }

    /// <summary>Purchases are only noted; the network learns of them from the store.</summary>
    public static void LogIAPEvent(string productName, float price, string currency) => Log.Info(Tag.DATA, "Social purchase event is logged");

    /// <summary>Logs the player in, unless that was done before; answers with the player's id, empty when refused.</summary>
    public static void Login(Action<string>? callback)
    {
        _LoginCallback = callback;
        var id = UserData.GetFBID();
        if (id == "")
        {
            Service.Login(Permissions, OnLogin);
            return;
        }
        LogLogin(0, id);
        callback?.Invoke(id);
    }

    public static void Logout(Action? callback)
    {
        Analytics.LogEvent("social_logout", new EventParam("id", UserData.GetFBID()));
        UserData.SetFBID("");
        callback?.Invoke();
        Service.Logout();
        Log.Info(Tag.FB, "Social logout succeeded");
    }

    /// <summary>Answers with the player's name and picture as the network's JSON text; null when that fails.</summary>
    public static void GetUserNameAndPicture(Action<string?>? callback) =>
        Service.Query("me?fields=name,picture.type(large)", answer => callback?.Invoke(answer));

    private static void OnInitialized()
    {
        if (Service.IsInitialized) Service.Activate();
        else Log.Info(Tag.FB, "Failed to initialize Social SDK");
    }

    private static void OnHidden(bool hidden) => Clock.Scale = hidden ? 0 : 1;

    private static void OnLogin(bool loggedIn, string id)
    {
        if (loggedIn)
        {
            UserData.SetFBID(id);
            LogLogin(1, id);
            _LoginCallback?.Invoke(id);
            Log.Info(Tag.FB, "Social login succeeded" + id);
            return;
        }
        LogLogin(-1, UserData.GetFBID());
        UserData.SetFBID("");
        _LoginCallback?.Invoke("");
        Log.Info(Tag.FB, "Social login failed");
    }

    private static void LogLogin(int status, string id) => Analytics.LogEvent("social_login", new("status", status), new("id", id));
}
