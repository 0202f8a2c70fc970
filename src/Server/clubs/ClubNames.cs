namespace Felthaven.Server.Clubs;

/// <summary>The names of all clubs in capital letters, for the search by a part of a name. They follow from the clubs' marks, so nothing is kept.</summary>
sealed class ClubNames : Passing
{
    Dictionary<long, string>? all;

    Dictionary<long, string> All => all ??= Work.Server.Memory.Marks<Club>().ToDictionary(static mark => mark.Number, static mark => mark.Mark);

    public static string MarkOf(string name) => name.ToUpperInvariant();

    /// <summary>Clubs whose names hold this text, in capital or small letters, the one with the most points first.</summary>
    public static IEnumerable<int> Search(Work work, string part)
    {
        var all = work.Get<ClubNames>().All;
        string sought = MarkOf(part);
        return work.Clubs.Ranked(0, int.MaxValue).Where(club => all.TryGetValue(club, out string? name) && name.Contains(sought, StringComparison.Ordinal));
    }

    /// <summary>Callers make sure that no other club has the name.</summary>
    public static void Give(Club club, string name)
    {
        Forget(club);
        club.Name = name;
        club.Mark(MarkOf(name));
        club.Work.Get<ClubNames>().All[club.Number] = MarkOf(name);
    }

    public static void Forget(Club club)
    {
        // Another club may have had the name first, in files of early releases.
        if (club.Work.Server.Memory.Find<Club>(MarkOf(club.Name)) == club.Number) club.Unmark(MarkOf(club.Name));
        club.Work.Get<ClubNames>().All.Remove(club.Number);
    }
}
