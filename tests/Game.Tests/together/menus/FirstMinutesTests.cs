/*
 * Takes a new player to the lobby and asks the client which of the expected data it lacks; Missing
 * returns their names, so a failed test says what didn't arrive.
 */
namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>After a login the game holds all the data that the server has sent.</summary>
public sealed class FirstMinutesTests : TogetherTest
{
    [Fact]
    public void The_game_has_all_of_a_new_players_data_in_the_lobby()
    {
        Client anna = Enter("Anna");
        Until("she is in the lobby", () => anna.Ask(Seat.Scene) == "LobbyScene2");
        Run(1);
        Assert.Equal("", anna.Ask(Missing));
    }

    /// <summary>
    /// Returns an empty text if everything is there; without cards and stamps it gives "character
    /// cards, stamps". A cue that is still null counts as missing, since its serial then equals no
    /// number.
    /// </summary>
    static string Missing()
    {
        NetData state = NetData.Instant;
        (string What, bool Here)[] things =
        [
            ("the equipped cue", CueModel.MyCue.ThisCueData?.Serial == state.AccountProfile.account.equippedCueSerial),
            ("character cards", CharacterModel_Global.Instant.myCharacterData.Count > 0),
            ("places beside the table", CharacterModel_Global.Instant.equipCharData.Length > 0),
            ("sentences for the chat", MessageOrder.Owned.Count > 0),
            ("the time of the free box", ChestModel.Instant.GetTimeEventRemainTime(ChestModel.timeTableFreeChestIndex) != null),
            ("the ranking's week", state.clientRankTime > 0),
            ("stamps", state.LoginBonusData.checkData != null),
            ("an answer about the club", !state.isFirstMyGuildLoad),
        ];
        return string.Join(", ", things.Where(static thing => !thing.Here).Select(static thing => thing.What));
    }
}
