namespace Felthaven.Game.Clubs.Battle;

/// <summary>
/// All clubs that play for a room. While the row of the player's club is further down than the visible part, a copy of it stays at the
/// bottom.
/// </summary>
sealed class RankingSheet : Component
{
    const float Step = 68f;

    /// <summary>Clubs with a better rank are visible without scrolling.</summary>
    const int FirstPinned = 6;

    static readonly PlaneStyle ground = new() { Radius = 0f, Face = Palette.Chalk };
    static readonly Vector2 rest = new(0f, -262f);

    readonly RowList<ClubRow> list = new(1104, 492, Step, static () => new ClubRow(isLarge: true), isOnChalk: true)
    {
        At = new(0f, -42f),
        TrackAway = Space.Near,
        KeyOf = static place => Clubs[place].guildSerial,
    };
    readonly ClubRow own = new(isLarge: true) { Name = "Own club", At = rest };
    readonly SceneObject pinned = new("Pinned") { On = false };

    /// <summary>Where the player's club stands in the list; -1 if it isn't there, or among the first ones.</summary>
    int place = -1;

    public RankingSheet()
    {
        list.Fill = static (row, place) => row.Show(Clubs[place]);
        list.Nothing.Key = Say.NoClubHasPlayed;
        pinned.Components = [new Panel { Depth = 2 }];
        pinned.Children =
        [
            new Slab(ground, 1112, 102) { At = rest + new Vector2(0f, 9f) },
            new Slab(Planes.White, 1104, 2) { Colour = Palette.ChalkSide, At = rest + new Vector2(0f, 45f) },
            own,
        ];
        Children = [list, pinned];
    }

    static IReadOnlyList<RoomBattleClubData> Clubs => ClubRoomBattleModel.Instant.clubRankList;

    public void Wait()
    {
        pinned.On = false;
        place = -1;
        list.Wait();
    }

    public void Show()
    {
        list.Count = Clubs.Count;
        place = Clubs.ToList().FindIndex(static club => club.isMyClub && club.totalRank >= FirstPinned);
        if (place >= 0) own.Show(Clubs[place]);
    }

    protected override void OnLateFrame() => pinned.On = place >= 0 && list.At.Y + list.PlaceOf(place).Y < rest.Y;
}
