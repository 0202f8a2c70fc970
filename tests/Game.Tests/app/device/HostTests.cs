/*
 * Sends the messages of a phone to the game as text and checks what the settings and NetData keep
 * of them. Notify hands an operation and a payload, whose parts are separated by "&", to the
 * object of ZVRAndroidManager and demands that it is received. The device ids are checked across a
 * restart and for different servers.
 */
using System.Globalization;

namespace Felthaven.Game.Tests.App.Device;

public sealed class HostTests : GameTest
{
    static PlayerSetting Settings => PlayerSetting.Instant;

    [Theory]
    [InlineData("gps&37.5&127.0", 37.5, 127)]
    [InlineData("gps&37,5&127.0", 0, 0)]
    [InlineData("gps&37.5", 0, 0)]
    public void A_position_reads_the_same_in_every_country(string payload, double latitude, double longitude)
    {
        CultureInfo before = CultureInfo.CurrentCulture;
        // Here the comma is the decimal separator and the point groups digits, so reading "37.5"
        // by the current culture would give 375. The game has to read it as 37.5 and reject
        // "37,5".
        CultureInfo.CurrentCulture = new CultureInfo("") { NumberFormat = { NumberDecimalSeparator = ",", NumberGroupSeparator = "." } };
        try
        {
            int calls = 0;
            ZVRAndroidManager.Instance.StartLocationService(() => calls++, null);
            Notify("ZVRAndroid_NotifyGeoLocationChange", payload);
            // The callback may run only for a readable position, so a latitude of 0 goes with no
            // call.
            Assert.Equal((latitude, longitude, latitude != 0), (Settings.GetGeoLatitude(), Settings.GetGeoLongitude(), calls == 1));
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    [Theory]
    [InlineData("a&key&c&d", "key")]
    [InlineData("a&&c&d", "")]
    [InlineData("a&key&c", "old")]
    [InlineData("a&key&c&d&e", "old")]
    public void A_link_has_four_parts(string payload, string expected)
    {
        NetData.Instant.linkKeyValue = "old";
        // The key is the second of exactly four parts. An empty key still replaces the old one,
        // while three or five parts change nothing.
        Notify("ZVRAndroid_NotifyCustomUrl", payload);
        Assert.Equal(expected, NetData.Instant.linkKeyValue);
    }

    [Fact]
    public void A_device_is_known_by_an_id_of_its_data_folder_and_to_each_server_by_another()
    {
        string id = Settings.GetADIDorSerialNumber(), annas = IdAt("Annas-computer"), bens = IdAt("10.0.0.5");
        Assert.Equal(id, Stage.Secrets.Get("device id", ""));
        // The empty text is among the four, so this also proves that no id is empty.
        Assert.Equal(4, new[] { "", id, annas, bens }.Distinct().Count());
        Restart();
        // The device's own id has to be read before IdAt, which leaves the settings on the server
        // it was asked about. Upper and lower case in a server's name make no difference.
        Assert.Equal((id, annas), (Settings.GetADIDorSerialNumber(), IdAt("annas-computer")));
        Notify("ZVRAndroid_NotifyISOCountryCode", "KR");
        Assert.Equal("kr", Settings.GetISOCountryCode());
    }

    static string IdAt(string server)
    {
        Settings.UseServer(server, 20100);
        return Settings.GetADIDorSerialNumber();
    }

    static void Notify(string operation, string payload) => Assert.True(ZVRAndroidManager.Instance.Object.Send(operation, payload));
}
