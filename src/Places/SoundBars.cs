/*
 * Shows the volume of up to eight playing sources as bars. The bars are made once and handed out
 * anew on each frame, so none belongs to a fixed source.
 */
using Felthaven.Engine.Services.Sound;

namespace Felthaven.Game.Places;

/// <summary>Shows how loud each source plays.</summary>
sealed class SoundBars : Component
{
    const int Most = 8;
    const int Wide = 140;
    const int High = 12;

    readonly Slab[] bars = new Slab[Most];

    protected override void OnCreated()
    {
        for (int i = 0; i < Most; i++)
        {
            // Left ends lie 152 apart: -608 for the first bar, 456 for the eighth.
            Vector2 left = new((i - Most / 2f) * (Wide + 12), 0);
            bars[i] = new Slab(Planes.RailFill, Wide, High) { At = left, Pivot = Pivot.Left, Depth = 1 };
            Object.Children = [new Slab(Planes.Rail, Wide, High) { At = left, Pivot = Pivot.Left }, bars[i]];
        }
    }

    protected override void OnFrame()
    {
        int count = 0;
        foreach (SoundSource source in Stage.FindAll<SoundSource>())
        {
            // A source at volume 0.5 gets 70 of 140 units, a muted one 0. Playing sources beyond
            // the eighth are left out.
            if (source.IsPlaying && count < Most) bars[count++].Width = (int)(Wide * (source.Mute ? 0f : source.Volume));
        }

        for (int i = 0; i < Most; i++) bars[i].Enabled = i < count && bars[i].Width > 0;
    }
}
