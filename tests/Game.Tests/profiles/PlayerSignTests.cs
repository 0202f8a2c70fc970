/*
 * Checks that names fit on a player's sign, by measuring the labels and widgets it is built from.
 */
namespace Felthaven.Game.Tests.Profiles;

public sealed class PlayerSignTests : GameTest
{
    /// <summary>The same sign shows one player after the other.</summary>
    [Fact]
    public void A_name_fits_on_one_line_whichever_name_the_sign_showed_before()
    {
        PlayerSign sign = new();
        foreach (string name in new[] { "WWWWWWWWWWWWWWWW", "Mika", "MMMMMMMMMMMMMMMM" })
        {
            sign.Show(5, name, "", lv: 1, grade: 101, country: 0);
            // Single throws if no label has exactly this text, so a shortened name fails too.
            Assert.Equal(1, sign.Object.GetAllInChildren<Label>(inactiveToo: true).Single(label => label.Text == name).Writing.LineCount);
        }
    }

    [Fact]
    public void The_longest_name_of_a_club_stays_on_the_cloth()
    {
        const float ClothWidth = 344f;
        PlayerSign sign = new();
        sign.ShowClub(new string('W', 20), sign: 1001);
        // A part reaches from its middle by half its width and may go no further than 172: one at
        // 100 with a width of 144 just fits.
        foreach (Widget part in sign.Object.GetAllInChildren<Widget>())
            Assert.InRange(MathF.Abs(part.At.X) + part.Width / 2f, 0f, ClothWidth / 2f);
    }
}
