/// <summary>The calendar's collection cards.</summary>
public static partial class PlayerPrefsManager
{
    public static void DeleteGalleries()
    {
        Gallery.Delete();
        DailyMetaGallery.Delete();
    }
}
