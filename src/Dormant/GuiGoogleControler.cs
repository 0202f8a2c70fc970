// Dormant until the game runs on phones, which have a games service.
namespace Felthaven.Game.Dormant;

/// <summary>
/// The button of the phone's games service. It signs the player in. Pressed again, it unfolds two more, for achievements and the
/// leaderboard. On devices without the service it is hidden.
/// </summary>
sealed class GuiGoogleControler : Component
{
    const float UnfoldTime = 0.25f, Distance = 68f;

    readonly ScaleTween unfolding = new() { Enabled = false };
    readonly SceneObject inner = new("Object_InnerButton");

    public GuiGoogleControler()
    {
        Name = "Games service";
        inner.Components = [unfolding];
        inner.Children =
        [
            new IconButton("icon_check")
            {
                Name = "Achievements",
                At = new(Distance, 0f),
                Clicked = () => Open(GooglePlay.OpenAchievements),
            },
            new IconButton("place_ranking")
            {
                Name = "Leaderboard",
                At = new(2f * Distance, 0f),
                Clicked = () => Open(GooglePlay.OpenLeaderBoards),
            },
        ];
        Children = [new IconButton("icon_play") { Name = "Sign in", Clicked = OnClickGoogleLogin }, inner];
        Fold();
    }

    protected override void OnCreated() => Object.On = Stage.Host.Can("GPGSignIn");

    void OnClickGoogleLogin()
    {
        if (inner.On) Fold();
        else if (!GooglePlay.IsLogin) GooglePlay.Login();
        else
        {
            inner.On = true;
            TweenUtils.Set(unfolding, new Vector3(0f, 1f, 1f), Vector3.One, UnfoldTime, Curve.EaseOut);
        }
    }

    void Open(Action window)
    {
        window();
        Fold();
    }

    void Fold() => inner.On = false;
}
