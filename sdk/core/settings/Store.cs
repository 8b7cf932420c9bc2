namespace Brio.Tavik.Core;

/// <summary>The store that installed the game.</summary>
public enum Store
{
    Unknown = -2,
    AppStore = -1,
    PlayStore = 0,
    Amazon = 1,
    Huawei = 2,
    Samsung = 3,
    Xiaomi = 4,
    All = 5,
}
