using System.Text;

namespace Felthaven.Server.Clubs;

/// <summary>
/// The names of all clubs in capital letters, for the search by a part of a name. They follow from the clubs' marks, so nothing is kept.
/// </summary>
sealed class ClubNames : TransientEntity
{
    Dictionary<long, string>? all;

    /// <summary>
    /// All names in one text: to search it takes a twentieth of the time that one name after the other would take. Null after a change.
    /// </summary>
    string? text;

    /// <summary>The clubs in the order of the text, each with the place where its name begins.</summary>
    long[] clubs = [];
    int[] starts = [];

    Dictionary<long, string> All =>
        all ??= Context.Server.Entities.Marks<Club>().ToDictionary(static mark => mark.Number, static mark => mark.Mark);

    public static string MarkOf(string name) => name.ToUpperInvariant();

    /// <summary>Clubs whose names hold this text, in capital or small letters, the one with the most points first.</summary>
    public static IEnumerable<int> Search(RequestContext context, string part)
    {
        const int Many = 200;
        (ClubRegister clubs, ClubNames names, string mark) = (context.Clubs, context.Get<ClubNames>(), MarkOf(part));
        long[] found = [.. names.Find(mark).Take(Many)];
        // With more clubs, it is quicker to go through the ranking: callers only take the first few.
        return found.Length < Many ? clubs.Rank(found)
            : clubs.Ranked(0, int.MaxValue).Where(club =>
                names.All.TryGetValue(club, out string? name) && name.Contains(mark, StringComparison.Ordinal));
    }

    /// <summary>Callers make sure that no other club has the name.</summary>
    public static void Give(Club club, string name)
    {
        Forget(club);
        club.Name = name;
        club.Mark(MarkOf(name));
        ClubNames names = club.Context.Get<ClubNames>();
        names.All[club.Number] = MarkOf(name);
        names.text = null;
    }

    public static void Forget(Club club)
    {
        // Another club may have had the name first, in files of early releases.
        if (club.Context.Server.Entities.Find<Club>(MarkOf(club.Name)) == club.Number) club.Unmark(MarkOf(club.Name));
        ClubNames names = club.Context.Get<ClubNames>();
        names.All.Remove(club.Number);
        names.text = null;
    }

    IEnumerable<long> Find(string part)
    {
        string text = this.text ?? Join();
        for (int from = 0; from < text.Length && text.IndexOf(part, from, StringComparison.Ordinal) is >= 0 and var place;)
        {
            int club = Array.BinarySearch(starts, place);
            if (club < 0) club = ~club - 1;
            yield return clubs[club];
            from = club + 1 < starts.Length ? starts[club + 1] : text.Length;
        }
    }

    string Join()
    {
        (clubs, starts) = ([.. All.Keys], new int[All.Count]);
        StringBuilder names = new();
        for (int club = 0; club < clubs.Length; club++)
        {
            starts[club] = names.Length;
            names.Append(All[clubs[club]]).Append('\n');
        }

        return text = names.ToString();
    }
}
