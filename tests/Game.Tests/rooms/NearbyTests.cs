/*
 * Walks once through the search for players near by: the question, the consent, a press on Play
 * without a position and one with it. The steps build on what the earlier ones left in
 * PlayerSetting, so their order matters.
 */
namespace Felthaven.Game.Tests.Rooms;

/// <summary>Players near by are only looked for with the player's consent, and once the machine knows where it is.</summary>
public sealed class NearbyTests : GameTest
{
    [Fact]
    public void Looking_for_players_nearby_needs_consent_and_a_known_position()
    {
        OpenPlace("nearby");
        using Hand hand = new();
        hand.Until("the player is asked", () => hand.Sees(Say.MayFelthavenUseYourPosition), 2);
        hand.Run(0.5);
        Assert.False(PlayerSetting.IsGeoServiceAgreed());
        hand.Press(Say.YesAnswer);
        hand.Run(0.5);
        Assert.True(PlayerSetting.IsGeoServiceAgreed());
        hand.Press("Play");
        hand.Until("a message asks the player to wait", () => hand.Sees(Say.YourPositionIsntKnownYetPlease), 1);
        hand.Run(0.5);
        hand.Press(Say.Ok);
        hand.Run(0.5);
        // Consent alone only led to the message above. With a position set, the same press starts
        // the search.
        PlayerSetting.Instant.SetGeoPosition(60.2, 24.9);
        hand.Press("Play");
        hand.Until("an opponent is looked for", () => hand.Find("Leave") != null, 1);
        hand.Run(0.5);
        hand.Hit(Key.Escape);
        hand.Until("the games near by are there again", () => hand.Find("Play") != null, 2);
    }
}
