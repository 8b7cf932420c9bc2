namespace Lumo;

/// <summary>Hears what the attribution service found out; each text is the service's own.</summary>
public interface IAttributionReceiver
{
    void OnConversionData(string text);

    void OnConversionDataFailed(string error);

    void OnAppOpened(string text);

    void OnAppOpenedFailed(string error);
}
