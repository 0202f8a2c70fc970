using Felthaven.Server.Clubs;
using Felthaven.Server.World;

namespace Felthaven.Server.Chat;

/// <summary>Made-up members of the clubs that were there before the first player. They answer now and then, and always to somebody's first words.</summary>
static class ChattyMembers
{
    /// <summary>One line of so many.</summary>
    const int Answered = 2;

    const double Soonest = 1, Latest = 4;

    /// <summary>Texts of what they say.</summary>
    const int FirstLine = 70840021, Lines = 12, FirstWelcome = 70840033, Welcomes = 3;

    /// <summary>Somebody has written something.</summary>
    public static void Listen(Club club, bool isFirst)
    {
        Work work = club.Work;
        long[] members = [.. club.Members.Select(static member => member.Player).Where(static member => Neighbour.Find(member) != null)];
        if (club.Serial > SeededClub.All.Count || members.Length == 0 || (!isFirst && work.Chance.Next(Answered) != 0)) return;
        (int serial, long writer, string text) = (club.Serial, members[work.Chance.Next(members.Length)], $"@{(isFirst ? FirstWelcome + work.Chance.Next(Welcomes) : FirstLine + work.Chance.Next(Lines))}");
        work.After(TimeSpan.FromSeconds(Soonest + (work.Chance.NextDouble() * (Latest - Soonest))), later =>
        {
            // By then he may have left, or the club is gone.
            if (later.Clubs.Find(serial) is { } now && now.Find(writer) != null) later.Get<ClubChat>(serial).Say(now, writer, text);
        });
    }
}
