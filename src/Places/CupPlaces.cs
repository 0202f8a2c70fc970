/*
 * Plays the stages of a cup by raising the messages that a server would send. End runs through a
 * finished match: the draw, the opponent, the prizes and the result. SendRounds builds the draw
 * from the serials of those who got further, and Meet announces an opponent from the player data
 * that SendRounds has sent, so it must come later. Serials count from 1 in the order of players,
 * and 1 is the player's own.
 */
using static Felthaven.Game.Places.RoomsPlace;

namespace Felthaven.Game.Places;

/// <summary>A cup for eight, between its rounds, without a server.</summary>
static class CupPlaces
{
    const int TownCup = 1201;

    /// <summary>All eight names in the cup, the player's own first.</summary>
    static readonly string[] players = ["Mika", "Otto K.", "Zola", "Captain Bellamy", "Ines", "Tomasz", "Pia", "Ruben"];

    /// <summary>
    /// At first the player stands alone in the semi-final; the second draw adds player 3 as the
    /// opponent.
    /// </summary>
    [Place("cup-wait", "waiting for the next round of a cup; the opponent is known after 10 seconds")]
    public static SceneObject Wait() => Open(() =>
    {
        End(winner: 1, against: 2, [1]);
        LobbyScene.Instant!.CallLater(() => SendRounds([1, 3]), 10f);
    });

    /// <summary>
    /// Player 6 belongs to the other semi-final, so the place opposite the player stays empty.
    /// </summary>
    [Place("cup-draw", "the draw of a cup while the next opponent is still playing")]
    public static SceneObject Draw() => Open(static () =>
    {
        SendRounds([1, 6]);
        Matching1v1Model.Instant.CupToReturnTo = TownCup;
        UIControllerManager.Find<Matching1v1Controller>()!.ReturnToCup();
    });

    [Place("cup-called", "between two rounds of a cup; the semi-final begins after 7 seconds")]
    public static SceneObject Called() => Open(() =>
    {
        End(winner: 1, against: 2, [1, 3, 5]);
        LobbyScene.Instant!.CallLater(() => Meet(3), 7f);
    });

    /// <summary>
    /// Player 4 wins the semi-final and is the one finalist so far, which makes End give the reason
    /// for the loss.
    /// </summary>
    [Place("cup-lost", "the result of a semi-final that was lost because it took half an hour")]
    public static SceneObject Lost() => Open(() => End(winner: 4, against: 4, [1, 4, 5, 8], 4));

    [Place("cup-won", "the celebration of a won cup; a press leads on to the result")]
    public static SceneObject Won() => Open(() => End(winner: 1, against: 8, [1, 3, 5, 8], 1, 8));

    [Place("cup-final-lost", "the result of a lost final of a cup")]
    public static SceneObject LostFinal() => Open(() => End(winner: 8, against: 8, [1, 3, 5, 8], 1, 8));

    /// <summary>
    /// The number of finalists chooses the ending: none for the first round, one for the lost
    /// semi-final, two for a final that has been played.
    /// </summary>
    static void End(long winner, long against, long[] semiFinals, params long[] final)
    {
        var events = NetworkSession.Instant.NetworkEvent;
        RoomUtils.SetGameInfo(TownCup);
        SendRounds(semiFinals, final);
        Meet(against);
        events.Call_rs_reward_item_list(
            new rs_reward_item_list
            {
                rewardType = 2,
                itemType = [0, 0],
                itemIndex = [13, 5],
                itemAmount = [2, 1],
                param1 = [0, 0],
                param2 = [0, 0],
            });
        // The cup's result is raised before the match's, so that it is known when the result is
        // shown.
        if (final.Length == 2) events.Call_rs_tournament_result(new rs_tournament_result { winnerSerial = winner });
        if (final.Length == 1) NetData.Instant.matchInfo.endReason = Texts.Get(Say.OthersWaitForThisRound);
        events.Call_rs_pvp_result(new rs_pvp_result { winnerSerial = winner, result = 1 });
        ReferenceManager.ShowMatchingResult();
    }

    /// <param name="semiFinals">Serials of the players who have reached the semi-finals so far.</param>
    /// <param name="final">Serials of those who have reached the final.</param>
    static void SendRounds(long[] semiFinals, params long[] final)
    {
        long[] all = [.. Enumerable.Range(1, players.Length).Select(static serial => (long)serial)];
        // Fourteen places: 0 to 7 for the first round, 8 to 11 for the semi-finals, 12 and 13 for
        // the final. Zero marks a place that nobody has reached.
        long[] places = [.. all, .. new long[6]];
        // Neighbours in the draw share the place they play for: players 3 and 4 both lead to 8 + 1
        // = 9, so a list should name one of them. For the final, players 1 to 4 lead to 12 and
        // players 5 to 8 to 13.
        foreach (long player in semiFinals) places[8 + (player - 1) / 2] = player;
        foreach (long player in final) places[12 + (player - 1) / 4] = player;
        var events = NetworkSession.Instant.NetworkEvent;
        // Grades and levels are made up from the serial, so they stay the same with each call:
        // player 5 gets grade 101 + 0 and level 12 + 25 % 23 = 14.
        events.Call_rs_group_match_user_info(new rs_group_match_user_info
        {
            userSerial = [.. all],
            nickname = [.. players],
            profile = [.. all.Select(static _ => "")],
            grade = [.. all.Select(static player => 101 + (int)player % 5)],
            lv = [.. all.Select(static player => 12 + 5 * (int)player % 23)],
        });
        // Match m is between places 2m and 2m + 1, so 0 to 3 are the first round, 4 and 5 the
        // semi-finals, 6 the final. Its state is 2 once both players are known, else 0.
        events.Call_rs_tournament_match_info(new rs_tournament_match_info
        {
            matchState = [.. Enumerable.Range(0, 7).Select(match => places[2 * match] != 0 && places[2 * match + 1] != 0 ? 2 : 0)],
            userSerial1 = [.. Enumerable.Range(0, 7).Select(match => places[2 * match])],
            userSerial2 = [.. Enumerable.Range(0, 7).Select(match => places[2 * match + 1])],
        });
    }

    /// <summary>
    /// Serials count from 1 and the list from 0, hence the subtraction.
    /// </summary>
    static void Meet(long opponent)
    {
        GroupPlayerInfo player = NetData.Instant.GroupPlayerInfo[(int)opponent - 1];
        var events = NetworkSession.Instant.NetworkEvent;
        events.Call_rs_pvp_entry_fee(new rs_pvp_entry_fee { havingMoney = 128_400 });
        events.Call_rs_pvp_match_info_b(
            new rs_pvp_match_info_b
            {
                stageIndex = TownCup,
                userSerial = opponent,
                nickname = player.nickname,
                profile = "",
                grade = player.grade,
                lv = player.lvl,
            });
    }
}
