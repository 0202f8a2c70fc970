namespace Felthaven.Server.Matches;

/// <summary>Decides who breaks: chance in the first frame, then the players take turns. A command can decide otherwise.</summary>
public sealed class FirstShooter : TransientEntity
{
    public enum Who
    {
        Anybody,
        Person,

        /// <summary>The made-up player opposite.</summary>
        Rival,
    }

    public Who Override { get; set; }

    public static int Find(Match match)
    {
        int seat = match.Context.Get<FirstShooter>().Override switch
        {
            Who.Person => Array.FindIndex(match.Seats, seat => seat.IsPerson),
            Who.Rival => Array.FindIndex(match.Seats, seat => !seat.IsPerson),
            _ => -1,
        };
        return seat >= 0 ? seat : match.Frames > 0 ? 1 - match.White : match.Context.Random.Next(match.Seats.Length);
    }

    [Command("decides who breaks from now on")]
    public static void Breaks(RequestContext context, Who who) => context.Get<FirstShooter>().Override = who;
}
