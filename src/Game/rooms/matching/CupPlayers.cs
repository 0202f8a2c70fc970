namespace Felthaven.Game.Rooms.Matching;

/// <summary>
/// The eight players of a cup, on both sides of its name; neighbours play each other. Players who are out are dimmed. A press shows a
/// player's name.
/// </summary>
sealed class CupPlayers : Component
{
    const int Side = 46;
    const float Out = 0.28f;

    /// <summary>Where the faces stand, measured from the middle of the screen.</summary>
    static readonly float[] places = [-582f, -526f, -446f, -390f, 390f, 446f, 526f, 582f];

    readonly Portrait[] faces;
    IReadOnlyList<GroupPlayerInfo> players = [];

    public CupPlayers() => Children = [.. faces = [.. places.Select((place, i) => new Portrait("", Side)
    {
        Sights = false,
        On = false,
        At = new Vector2(place, 0f),
        With = [new HitArea(), new TouchListener { WhenClicked = () => Matching1v1Controller.Announce(players[i].nickname) }],
    })]];

    public void Show(IReadOnlyList<GroupPlayerInfo> all)
    {
        players = [.. all];
        for (int i = 0; i < faces.Length; i++)
        {
            faces[i].On = i < players.Count;
            if (!faces[i].On) continue;
            GroupPlayerInfo player = players[i];
            (faces[i].Name, faces[i].Face, faces[i].League) =
                (player.nickname, DrawnFaces.Of(player.userSerial), LeagueArt.LeagueOf(player.grade));
            faces[i].Alpha = Cup.IsOut(player.userSerial) ? Out : 1f;
            NetData.Instant.DownloadPicture(player.profile, faces[i]);
        }
    }
}
