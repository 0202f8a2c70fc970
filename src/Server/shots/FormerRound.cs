using Felthaven.Server.Friends;

namespace Felthaven.Server.Shots;

/// <summary>The round as earlier releases stored it, with all shots in one object.</summary>
[StorageName("ShotRound")]
sealed class FormerRound : Entity
{
    public int Round { get; set; }

    public DateTime Began { get; set; }

    public DateTime Ends { get; set; }

    public List<FormerShot> Shots { get; set; } = [];

    public List<FormerShot> Best { get; set; } = [];

    public List<long> Outdated { get; set; } = [];

    /// <summary>Called once, before the first round.</summary>
    /// <returns>False in a new file, which has no former round.</returns>
    public static bool TakeOver(ShotRound round)
    {
        RequestContext context = round.Context;
        FormerRound former = context.Get<FormerRound>();
        if (former.Round == 0) return false;
        (round.Round, round.Began, round.Ends) = (former.Round, former.Began, former.Ends);
        foreach (FormerShot shot in former.Shots)
        {
            // Some releases left the shots of deleted accounts in the round.
            if (FriendBook.Exists(context, shot.Player)) round.Enter(shot.Renew(context));
            else round.Discard(shot.Serial);
        }

        foreach (FormerShot shot in former.Best) round.Best.Add(shot.Renew(context).Number);
        foreach (long shot in former.Outdated) round.Discard(shot);
        context.Remove(former);
        return true;
    }
}

sealed class FormerShot
{
    public long Serial { get; set; }

    public long Player { get; set; }

    public long Clip { get; set; }

    public SharedGame Game { get; set; }

    public int Badges { get; set; }

    public int Likes { get; set; }

    public DateTime Time { get; set; }

    public string Recording { get; set; } = "";

    public SharedShot Renew(RequestContext context)
    {
        SharedShot shot = context.Get<SharedShot>(Serial);
        (shot.Player, shot.Clip, shot.Game, shot.Badges, shot.Likes, shot.Time, shot.Recording) =
            (Player, Clip, Game, Badges, Likes, Time, Recording);
        return shot;
    }
}
