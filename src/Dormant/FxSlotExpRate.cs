// Dormant until slot machines give experience.
namespace Felthaven.Game.Dormant;

/// <summary>Briefly shows by how much experience is multiplied: a number of one or two digits.</summary>
public sealed class FxSlotExpRate : Component
{
    const float StayTime = 1f, FadeTime = 0.3f;

    readonly Sprite first = new("", 24, 40), second = new("", 24, 40);
    readonly Label times = new("x", TextStyles.SmallCard);
    readonly AlphaTween fade = new() { From = 1f, To = 0f, Duration = FadeTime, Delay = StayTime, Enabled = false };

    public FxSlotExpRate()
    {
        On = false;
        With = [new Panel { Depth = 2 }, fade];
        Children = [first, second, times];
        fade.WhenFinished = () => On = false;
    }

    public void ProcessFXStart(int rate)
    {
        // 12 becomes the pictures of 1 and 2 with the x behind them. 7 needs only the first
        // picture, which then stands at -13 instead of -23, closer to the middle.
        bool two = rate > 9;
        second.On = two;
        first.Picture = Digit(two ? rate / 10 : rate);
        second.Picture = Digit(rate);
        first.At = new(two ? -23f : -13f, 0f);
        second.At = new(2f, 0f);
        times.At = new(two ? 30f : 15f, 0f);
        On = true;
        // Rewinds first, so that a number that follows another starts at full strength.
        fade.Reset();
        fade.PlayForward();
    }

    /// <summary>
    /// Takes the last digit, so the second picture can be given the whole rate: 12 ends in 2.
    /// </summary>
    static string Digit(int number) => $"fx_slot_exp_icon_{number % 10}";
}
