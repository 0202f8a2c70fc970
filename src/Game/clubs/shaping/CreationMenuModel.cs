/*
 * Holds the draft of the club to be founded; ResetDefaultData replaces it with one under the
 * default name, which the founding page refuses until the player picks another.
 */
namespace Felthaven.Game.Clubs.Shaping;

/// <summary>The club that the player is about to found.</summary>
sealed class CreationMenuModel : MenuModel<CreationMenuModel>
{
    public ClubData DefaultClubData { get; set; } = new();

    public void ResetDefaultData() =>
        DefaultClubData = new()
        {
            Name = UIDefine.DefaultClubName,
            Level = 1,
            Description = Texts.Get(Say.EverybodyIsWelcomeAtOurTable),
            Notice = Texts.Get(Say.WelcomeToTheClub),
            IsAutoJoin = true,
        };
}
