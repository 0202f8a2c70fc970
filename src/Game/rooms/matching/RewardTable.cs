namespace Felthaven.Game.Rooms.Matching;

/// <summary>A prize on its cloth.</summary>
sealed class RewardTable : Slab
{
    readonly Sprite thing = new() { Size = (56, 56) };
    readonly Badge count = new() { Face = Palette.Ink0, Ring = 0f, At = new Vector2(26f, -16f) };

    public RewardTable() : base(Planes.Chalk, 104, 80)
    {
        On = false;
        Children = [new Slab(Planes.Cloth(Palette.EightBall, 10f), 92, 63) { At = new Vector2(0f, 2f) }, thing, count];
    }

    public void Show((string Picture, string Count)? prize)
    {
        On = prize != null;
        if (prize is not { } known) return;
        thing.Picture = known.Picture;
        count.Text = known.Count;
    }
}
