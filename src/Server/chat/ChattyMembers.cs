using Felthaven.Server.Clubs;
using Felthaven.Server.World;

namespace Felthaven.Server.Chat;

/// <summary>
/// Made-up members of the clubs that were there before the first player. They answer now and then, and always to somebody's first words.
/// </summary>
static class ChattyMembers
{
    /// <summary>On average, one line of this many is answered.</summary>
    const int Answered = 2;

    const double Soonest = 3, Latest = 8;

    /// <summary>Numbers of the texts that the members say.</summary>
    const int FirstLine = 70840021, Lines = 12, FirstWelcome = 70840033, Welcomes = 3;

    /// <summary>May have a made-up member answer a line that was just written.</summary>
    public static void Listen(Club club, bool isFirst)
    {
        RequestContext context = club.Context;
        long[] members = [.. club.Members.Select(static member => member.Player).Where(static member => Bot.Find(member) != null)];
        if (club.Serial > SeededClub.All.Count || members.Length == 0 || (!isFirst && context.Random.Next(Answered) != 0)) return;
        ChatLine[] said = [.. context.Get<ClubChat>(club.Serial).Lines];
        int serial = club.Serial;
        // Otherwise two newcomers in a row could be greeted by the same member, or in the same words.
        long writer = Fresh(context, members, one => Array.FindLastIndex(said, line => line.Player == one));
        IEnumerable<int> texts = isFirst ? Enumerable.Range(FirstWelcome, Welcomes) : Enumerable.Range(FirstLine, Lines);
        string text = Fresh(
            context, [.. texts.Select(static number => $"@{number}")], one => Array.FindLastIndex(said, line => line.Text == one));
        context.After(TimeSpan.FromSeconds(Soonest + (context.Random.NextDouble() * (Latest - Soonest))), later =>
        {
            // By then the member may have left, or the club may be gone.
            if (later.Clubs.Find(serial) is { } now && now.Find(writer) != null) later.Get<ClubChat>(serial).Say(now, writer, text);
        });
    }

    /// <summary>Picks by chance among the members or texts that weren't heard for the longest time.</summary>
    static T Fresh<T>(RequestContext context, T[] all, Func<T, int> lastHeard)
    {
        int longest = all.Min(lastHeard);
        T[] fresh = [.. all.Where(one => lastHeard(one) == longest)];
        return fresh[context.Random.Next(fresh.Length)];
    }
}
