/*
 * Plays a show from a queue of steps, each with the time at which it is due. InitData queues the
 * entrance, the shaking, the opening and the cards; OnFrame advances the clock and runs what is
 * due. ShowCards then queues the single cards and the closing, and AfterClose hands control back
 * to the caller. A press clears the queue and goes straight to ShowCards. Only the front of the
 * queue is looked at, so steps must be added in order of time.
 */
namespace Felthaven.Game.Rewards.Boxes;

/// <summary>
/// A box slides in, shakes and opens, and one card or ten come out face down. The caller shows their prizes afterwards. A press skips to
/// the cards.
/// </summary>
[Menu("GUI/UI_Lobby/PopupMenu/GachaDirection")]
sealed partial class GachaDirectionController : FSPopupController
{
    /// <summary>
    /// Seconds since the start of the show, except for EndsAfterCards, which counts from the moment
    /// ShowCards runs. The first four must rise from left to right, as they are queued in this
    /// order.
    /// </summary>
    const float Enters = 0.1f, Shakes = 1.06f, Opens = 1.75f, CardsCome = 2.5f, EndsAfterCards = 1.5f;
    const float SlideTime = 0.24f, ShakeTime = 0.06f, GrowTime = 0.12f;
    const int BoxWide = 374, BoxHigh = 275, ManyCards = 10, MostSounds = 4;

    /// <summary>
    /// Static fields are set in the order they are written, so boxPlace has to stand before the
    /// place derived from it.
    /// </summary>
    static readonly Vector3 boxPlace = new(0f, -96f, 0f), outside = boxPlace with { X = -800f };

    readonly PositionTween slide = new() { Enabled = false };
    readonly RotationTween shake = new()
    {
        From = new(0f, 0f, -4f),
        To = new(0f, 0f, 4f),
        Duration = ShakeTime,
        Style = TweenStyle.PingPong,
        Enabled = false,
    };
    readonly ScaleTween spread = new() { Enabled = false };
    readonly Sprite box = new("", BoxWide, BoxHigh);
    readonly SceneObject line = new("Line"), cards = new("Cards");
    readonly Queue<(float Time, Action Step)> coming = [];

    Action? ended;
    bool isSingle, isFree;
    float time;

    public GachaDirectionController()
    {
        box.With = [slide, shake];
        line.Position = new(0f, 20f, 0f);
        line.Add(spread);
        // Nine values from 10 to 170 in steps of 20, so they lie evenly around 90.
        line.Children = [.. ChalkRays.At(Enumerable.Range(0, 9).Select(static i => 10f + i * 20f), 210f, length: 64, width: 8)];
        Window =
        [
            new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh)
            {
                Name = "BlackBG",
                With = [new HitArea(), new TouchListener { WhenClicked = Hurry }],
            },
            line, cards, box,
        ];
    }

    string BoxPicture => isFree ? "gacha_box_free" : "gacha_box_paid";

    /// <param name="onEnd">Runs once, after the pop-up has closed.</param>
    /// <param name="isSingle">Whether one card comes out, and not ten.</param>
    /// <param name="isFree">Picks the picture of a free box.</param>
    public static void Open(Action onEnd, bool isSingle, bool isFree)
    {
        // If the controller isn't found, the caller's action runs at once, so that whatever waits
        // for it still goes on.
        if (UIControllerManager.Find<GachaDirectionController>() is { } box) box.OpenGachaDirectionPopup(onEnd, isSingle, isFree);
        else onEnd();
    }

    public void OpenGachaDirectionPopup(Action onEnd, bool isSingle, bool isFree)
    {
        (this.isSingle, this.isFree, ended) = (isSingle, isFree, onEnd);
        ShowView();
    }

    /// <summary>Skips to the cards. After them the pop-up closes by itself.</summary>
    public override void GoBack() => Hurry();

    protected override void InitData()
    {
        // Steps and cards of an earlier show must be gone before the clock starts again at zero.
        // Box and line stay hidden until their steps turn them on.
        coming.Clear();
        cards.DestroyChildren();
        time = 0f;
        box.On = line.On = false;
        coming.Enqueue((Enters, Enter));
        coming.Enqueue((Shakes, Shake));
        coming.Enqueue((Opens, ShowLine));
        coming.Enqueue((CardsCome, ShowCards));
    }

    protected override void ResetData()
    {
        coming.Clear();
        cards.DestroyChildren();
    }

    protected override void AfterClose()
    {
        // The field is emptied before the call. So the action may open the pop-up again and set a
        // new one without losing it, and a second call of this method runs nothing.
        Action? then = ended;
        ended = null;
        then?.Invoke();
    }

    protected override void OnFrame()
    {
        // After a long frame several steps can be due. If the time jumps from 1.0 to 1.8, Shake
        // and ShowLine both run in this frame, in that order.
        time += Clock.Delta;
        while (coming.TryPeek(out var next) && time >= next.Time) coming.Dequeue().Step();
    }

    void Enter()
    {
        PlaceBox(isOpen: false);
        TweenUtils.Set(slide, outside, boxPlace, SlideTime, Curve.EaseOut);
        Sound("POOL_GACHA_ENTER");
    }

    void Shake()
    {
        shake.Reset();
        shake.PlayForward();
        Sound("POOL_GACHA_SHAKE");
    }

    void ShowLine()
    {
        OpenBox();
        Sound("POOL_GACHA_LOOP", 0.5f);
    }

    void OpenBox()
    {
        // Reached both on time and by a press at an earlier moment, so it sets the whole state of
        // the opened box and doesn't rely on Enter or Shake having run.
        PlaceBox(isOpen: true);
        shake.Enabled = false;
        // Stopping the tween leaves the box at the angle it just had, so it is set upright here.
        box.Object.Angles = Vector3.Zero;
        line.On = true;
        TweenUtils.Set(spread, new Vector3(0.6f), Vector3.One, GrowTime, Curve.EaseOut);
    }

    void ShowCards()
    {
        int count = isSingle ? 1 : ManyCards;
        for (int i = 0; i < count; i++)
        {
            // The loop has a single i, which has reached count when the steps run. Each step needs
            // its own copy.
            int place = i;
            // Times count from now, because a press can bring this forward. Skipped at 0.5 s, ten
            // cards come from 0.6 to 1.5 s and the closing at 2.0 s. A single card waits 0.8 s.
            coming.Enqueue((time + (isSingle ? 0.8f : 0.1f + 0.1f * i), () => Deal(place, count)));
        }

        // Must be later than the last card, which comes 1.0 s from now, since it stands behind it
        // in the queue.
        coming.Enqueue((time + EndsAfterCards, HideView));
    }

    void Deal(int place, int count)
    {
        cards.Add(new HiddenCard(place, count).Object);
        Sound("POOL_GACHA_CARDOUT");
    }

    /// <summary>Skips to the cards, unless they are coming already.</summary>
    void Hurry()
    {
        // The waiting ShowCards step is recognised by its time. Comparing floats exactly works
        // here, as the queue holds the very same constant.
        if (!coming.Any(static next => next.Time == CardsCome)) return;
        coming.Clear();
        // A slide still under way would go on moving the box away from the place that OpenBox
        // gives it.
        slide.Enabled = false;
        OpenBox();
        ShowCards();
    }

    void PlaceBox(bool isOpen)
    {
        box.On = true;
        // An opened free box gives "gacha_box_free_02", a closed paid one "gacha_box_paid_01".
        box.Picture = $"{BoxPicture}_{(isOpen ? "02" : "01")}";
        box.Object.Position = boxPlace;
    }

    static void Sound(string name, float volume = 1f) => JukeBox.Instant.PlayAudioSource(name, false, volume, MostSounds);
}
