/*
 * Checks what the game knows of the player's machine and settings, and how it turns hues into
 * colours. Two tests are plain tables of input and result; the last one starts the game again in
 * the same data folder to see what was kept.
 */
namespace Felthaven.Game.Tests.App;

public sealed class MachineTests : GameTest
{
    /// <summary>
    /// A part that is missing, empty or no number reads as -1, and parts after the fourth are
    /// ignored.
    /// </summary>
    [Theory]
    [InlineData("100/40/200/150", 100, 40, 200, 150)]
    [InlineData("100/40", 100, 40, -1, -1)]
    [InlineData("7", 7, -1, -1, -1)]
    [InlineData("1//x/4/5", 1, -1, -1, 4)]
    public void Disk_sizes_are_read_from_a_text_with_slashes_between_them(
        string text, long total, long free, long otherTotal, long otherFree)
    {
        DeviceCapacity sizes = new(text);
        Assert.Equal(
            [total, free, otherTotal, otherFree], [sizes.internalTotal, sizes.internalFree, sizes.externalTotal, sizes.externalFree]);
    }

    /// <summary>
    /// Hue runs from 0 to 1 around the circle, so 1 is red again. At 0.1 it is 0.6 of the way from
    /// red to yellow, which gives green 0.6 * 255 = 153, or 99 in hex.
    /// </summary>
    [Theory]
    [InlineData(0.1f, 1f, 1f, 0xFF9900)]
    [InlineData(0.5f, 1f, 1f, 0x00FFFF)]
    [InlineData(0.75f, 0.5f, 1f, 0xBF80FF)]
    [InlineData(1f, 1f, 1f, 0xFF0000)]
    [InlineData(0.3f, 0f, 0.2f, 0x333333)]
    [InlineData(0.3f, 1f, 0f, 0x000000)]
    public void Hues_become_colours(float hue, float saturation, float brightness, int colour) =>
        Assert.Equal((Colour)colour, ColorUtility.HsvtoRgb(hue, saturation, brightness));

    [Fact]
    public void Contact_data_survive_a_restart_the_language_code_does_not()
    {
        PlayerSetting settings = PlayerSetting.Instant;
        Assert.Equal(("en", "us", false), (settings.GetLanguageCodeShort(), settings.GetISOCountryCode(), settings.IsGeoPositionValid));
        Assert.False(PlayerSetting.IsGeoServiceAgreed());
        Assert.Equal(20100, settings.GetServerPort());
        settings.SetMailAddress("a@example.com");
        settings.SetLanguageCodeShort("PT");
        PlayerSetting.SetGeoServiceAgreed();
        // The code is stored in lower case, and yet the settings answer "en" after the restart,
        // unlike the mail address and the consent, which come back.
        Assert.Equal("pt", PrefsX.GetString("LanguageCode"));
        Restart();
        Assert.Equal(("a@example.com", "en"), (PlayerSetting.Instant.GetMailAddress(), PlayerSetting.Instant.GetLanguageCodeShort()));
        Assert.True(PlayerSetting.IsGeoServiceAgreed());
    }
}
