using Felthaven.Core.Rules;
using Felthaven.Server.Matches;
using Felthaven.Server.Profile;

namespace Felthaven.Server.Cups;

/// <summary>Decides who meets whom in the first round.</summary>
static class Draw
{
    /// <summary>
    /// Places in the order in which they are filled: each as far as possible from those before, so that two players who come together meet
    /// only in the final.
    /// </summary>
    static readonly int[] places = [0, 4, 2, 6, 1, 5, 3, 7];

    /// <summary>Begins a cup. Made-up players take the places that are left.</summary>
    public static void Arrange(RequestContext context, int room, IReadOnlyList<long> people)
    {
        Cup cup = context.Get<OpenCups>().Open();
        (cup.Room, cup.Run) = (room, context.Server.InstanceId);
        cup.Pairings = [.. Enumerable.Range(0, Bracket.Final + 1).Select(static _ => new Pairing())];
        cup.Group = new()
        {
            userSerial = [.. new long[Cup.Size]],
            nickname = [.. new string[Cup.Size]],
            profile = [.. new string[Cup.Size]],
            grade = [.. new int[Cup.Size]],
            lv = [.. new int[Cup.Size]],
        };
        for (int one = 0; one < people.Count; one++)
        {
            context.PlayerOf(people[one]).Get<MatchStatus>().Cup = cup.Number;
            Put(cup, places[one], people[one]);
        }

        foreach (int place in places.Skip(people.Count))
            Put(cup, place, BotOpponents.Another(context, cup.Group.lv[0], cup.Group.userSerial));
        cup.Send(cup.Group);
        Rounds.GoOn(cup);
    }

    /// <summary>Puts a made-up player in the place of one who has left before paying.</summary>
    public static void Replace(Cup cup, long gone)
    {
        int place = cup.Group.userSerial.IndexOf(gone);
        Put(cup, place, BotOpponents.Another(cup.Context, cup.Group.lv[place], cup.Group.userSerial));
        cup.Send(cup.Group);
    }

    static void Put(Cup cup, int place, long player)
    {
        rs_user_info info = PlayerInfo.Of(cup.Context, player);
        rs_group_match_user_info all = cup.Group;
        (all.userSerial[place], all.nickname[place], all.profile[place], all.grade[place], all.lv[place]) =
            (player, info.nickname, info.profile, info.grade, info.lv);
        cup.Pairings[place / 2].Players[place % 2] = player;
    }

    /// <summary>Picks the winner of an unwatched pairing by chance, weighted by level.</summary>
    public static long Lots(Cup cup, Pairing pairing)
    {
        int[] levels = [.. pairing.Players.Select(player => cup.Group.lv[cup.Group.userSerial.IndexOf(player)])];
        return pairing.Players[cup.Context.Random.Next(levels.Sum()) < levels[0] ? 0 : 1];
    }
}
