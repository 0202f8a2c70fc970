/*
 * Holds the last position and address that ZVRAndroidManager took from the host, in memory only;
 * the player's agreement goes through PrefsX instead.
 */
namespace Felthaven.Game.App.Settings;

/// <summary>Where the player is, as far as they agreed to tell.</summary>
public sealed partial class PlayerSetting
{
    double latitude;
    double longitude;
    string countryName = "";
    string area = "";
    string address = "";

    /// <summary>
    /// Turns true with the first position and stays so. Before that both coordinates read 0, which
    /// is also a real place. An address alone doesn't set it.
    /// </summary>
    public bool IsGeoPositionValid { get; private set; }

    public double GetGeoLatitude() => latitude;

    public double GetGeoLongitude() => longitude;

    public string GetGeoCountryName() => countryName;

    public string GetGeoAdminArea() => area;

    public string GetGeoAddress() => address;

    public void SetGeoPosition(double latitude, double longitude)
    {
        this.latitude = latitude;
        this.longitude = longitude;
        IsGeoPositionValid = true;
    }

    public void SetGeoAddress(string country, string adminarea, string address)
    {
        countryName = country;
        area = adminarea;
        this.address = address;
    }

    public static bool IsGeoServiceAgreed() => PrefsX.GetBool(PlaceKey);

    public static void SetGeoServiceAgreed() => PrefsX.SetBool(PlaceKey, true);
}
