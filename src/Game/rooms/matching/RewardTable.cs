/*
 * Show fills the table's picture, count and name, or hides it on null, so the same table can be
 * reused for other rewards.
 */
namespace Felthaven.Game.Rooms.Matching;

/// <summary>A reward on a small table. A press shows its name.</summary>
sealed class RewardTable : Slab
{
    readonly Sprite thing = new() { Size = (56, 56) };
    readonly Badge count = new() { Face = Palette.Ink0, Ring = 0f, Pivot = Pivot.Right, At = new Vector2(43f, -16f) };

    string name = "";

    public RewardTable() : base(Planes.Chalk, 104, 80)
    {
        (Name, On) = ("Reward", false);
        // The name is read at the press, so it is the one from the latest Show.
        With = [new HitArea(), new TouchListener { WhenClicked = () => Matching1v1Controller.Announce(name) }];
        Children = [new Slab(Planes.Cloth(Palette.EightBall, 10f), 92, 63) { At = new Vector2(0f, 2f) }, thing, count];
    }

    public void Show((string Picture, string Count, string Name)? prize)
    {
        On = prize != null;
        // Null leaves the old content in place, out of sight.
        if (prize is not { } known) return;
        thing.Picture = known.Picture;
        count.Text = known.Count;
        name = known.Name;
    }
}
