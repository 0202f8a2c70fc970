namespace Felthaven.Server.Matches;

/// <summary>Decides who breaks: chance in the first frame, then the players take turns. A developer may order something else.</summary>
public sealed class FirstShooter : Passing
{
    public enum Who
    {
        Anybody,
        Person,

        /// <summary>The made-up player opposite.</summary>
        Rival,
    }

    public Who Ordered { get; set; }

    public static int Find(Match match)
    {
        int seat = match.Work.Get<FirstShooter>().Ordered switch
        {
            Who.Person => Array.FindIndex(match.Seats, seat => seat.IsPerson),
            Who.Rival => Array.FindIndex(match.Seats, seat => !seat.IsPerson),
            _ => -1,
        };
        return seat >= 0 ? seat : match.Frames > 0 ? 1 - match.White : match.Work.Chance.Next(match.Seats.Length);
    }

    [Order("decides who breaks from now on")]
    public static void Breaks(Work work, Who who) => work.Get<FirstShooter>().Ordered = who;
}
