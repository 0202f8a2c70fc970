namespace Felthaven.Game.Rooms.Matching;

/// <summary>Names the room of the match, between its sign and its trophy; in a cup also the round.</summary>
sealed class MatchHeader : Component
{
    readonly Sprite sign = new() { Size = (64, 64) };
    readonly Label name = new("", 30, Weight.Bold) { Colour = Palette.Chalk };
    readonly Sprite trophy = new() { Size = (46, 46) };

    public MatchHeader()
    {
        At = new Vector2(0f, 312f);
        Children = [sign, name, trophy];
    }

    public void Show(BS_GAMETABLE? room, string round = "")
    {
        On = room != null;
        if (room == null) return;
        sign.Picture = room.game_RoomIcon;
        name.Text = round == "" ? Texts.Get(room.game_RoomName) : $"{Texts.Get(room.game_RoomName)} · {round}";
        trophy.Picture = RoomLooks.TrophyOf(room);
        float half = name.Width / 2f;
        sign.At = new Vector2(-half - 40f, 2f);
        trophy.At = new Vector2(half + 37f, 2f);
    }
}
