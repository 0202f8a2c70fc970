namespace Felthaven.Game.Ui.Popups;

/// <summary>
/// Shows messages for every part of the game: boxes, toasts, banners, the loading screen.
/// <code>
/// PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.TheConnectionIsWeakTryingAgain));
/// PopupManager.Instant.AddMsgBoxOkCancel(Leave, null, Texts.Get(Say.LeaveThisMatchItCounts), Wording.YES, Wording.NO);
/// </code>
/// Functions that show something return it, or null where nothing can be shown.
/// </summary>
public sealed partial class PopupManager : MonoSingleton<PopupManager>
{
    const string Folder = "GUI/UI_Global/";
    const float DEFAULT_TOAST_TIME = 2f;

    GenericLoading? loadingScreen;
    GenericLoading? inputBlocker;
    GenericToast? compToast;
    GenericUpdatePopup? updatePopup;

    /// <summary>While true, the back key does nothing.</summary>
    public bool InputBlocked { get; private set; }

    /// <summary>
    /// Set right after showing a box that only lets the player quit, so that nothing covers it. It stays set until the program ends.
    /// </summary>
    public bool BlockCreatePopup { get; set => field |= value; }

    public GenericLoading? LoadingScreen => loadingScreen.OrNull();

    public GenericLoading? InputBlocker => inputBlocker.OrNull();

    /// <summary>
    /// Shows a box with one button. The callback runs when the box has closed, or right at the click if it is instant or the box closes
    /// without an animation.
    /// </summary>
    public GenericPopup? AddMsgBoxOk(
        Action? callback, string noteText, string okText = "", bool playEndAnimation = true, bool instantCallback = false)
    {
        if (CreateBox<GenericPopup>("GenericPopup") is not { } box) return null;
        if (callback != null)
            (playEndAnimation && !instantCallback ? box.TweenScaleEnd.Finished : box.ConfirmButton.Button.Clicks).AddOnce(callback);
        box.Set1Button(noteText, okText, playEndAnimation);
        return box;
    }

    /// <summary>Shows a box with two buttons. Only the pressed button's callback runs.</summary>
    public GenericPopup? AddMsgBoxOkCancel(
        Action? okCallback,
        Action? cancelCallback,
        string noteText,
        string okText = "",
        string cancelText = "",
        bool playEndAnimation = true,
        bool instantCallback = false)
    {
        if (CreateBox<GenericPopup>("GenericPopup") is not { } box) return null;
        Answer(box.AcceptButton, okCallback);
        Answer(box.DeclineButton, cancelCallback);
        box.Set2Button(noteText, okText, cancelText, playEndAnimation);
        return box;

        void Answer(Pieces.MenuButton button, Action? callback)
        {
            if (callback == null) return;
            bool late = playEndAnimation && !instantCallback;
            button.Button.Clicks.AddOnce(late ? () => box.TweenScaleEnd.Finished.AddOnce(callback) : callback);
        }
    }

    /// <summary>Shows that a newer version is needed, in place of any earlier notice of this kind.</summary>
    public GenericUpdatePopup? AddUpdateMsgBoxOk(Action? callback, string noteText)
    {
        if (!CanSpeak) return null;
        updatePopup?.Object.Destroy();
        updatePopup = CreateBox<GenericUpdatePopup>("GenericUpdatePopup");
        if (updatePopup == null) return null;
        if (callback != null) updatePopup.ConfirmButton.Button.Clicks.AddOnce(callback);
        updatePopup.Set1Button(noteText, Wording.OK, true);
        return updatePopup;
    }

    /// <summary>Shows a message that disappears by itself. It replaces the last one, whose callback then never runs.</summary>
    public GenericToast? AddToastMsg(Action? callback, string toastText, float toastLength = DEFAULT_TOAST_TIME)
    {
        if (!CanSpeak) return null;
        compToast?.Object.Destroy();
        compToast = Create<GenericToast>("GenericToast");
        if (compToast == null) return null;
        compToast.SetText(toastText);
        compToast.Row = TakeRow(compToast);
        compToast.SetTime(toastLength);
        if (callback != null) compToast.TweenAlphaFadeOut.Finished.AddOnce(callback);
        return compToast;
    }

    public GenericToast? AddDebugMsg(string toastText) => AddToastMsg(null, toastText);

    /// <summary>Shows the loading screen. If it doesn't block input, touches reach what lies below.</summary>
    public GenericLoading? AddLoadingScreen(bool blockInput)
    {
        if (Shown(ref loadingScreen, "GenericLoading") is not { } screen) return null;
        InputBlocked |= blockInput;
        screen.BlackBgCollider.Enabled = blockInput;
        return screen;
    }

    /// <summary>Hides the loading screen, if there is one, and lets the back key work again.</summary>
    public void HideLoadingScreen()
    {
        InputBlocked = false;
        if (LoadingScreen is { } screen) screen.On = false;
    }

    /// <summary>Blocks all touches until <see cref="AllowInput"/> is called.</summary>
    public GenericLoading? BlockInput()
    {
        if (Shown(ref inputBlocker, "GenericInputBlock") is not { } blocker) return null;
        InputBlocked = true;
        blocker.BlackBgCollider.Enabled = true;
        return blocker;
    }

    public void AllowInput()
    {
        InputBlocked = false;
        if (InputBlocker is { } blocker) blocker.On = false;
    }

    /// <summary>
    /// Removes all boxes, toasts, banners and loading screens before another scene opens. <see cref="InputBlocked"/> stays as it is.
    /// </summary>
    public void DestroyAllChildren()
    {
        // A box that only lets the player quit has to stay.
        if (!BlockCreatePopup) GlobalUIRoot.Instant?.objCenterAnchor.DestroyChildren();
    }

    protected override void OnCreated() => Ready();

    bool CanSpeak => GlobalUIRoot.Instant != null && !BlockCreatePopup;

    GenericLoading? Shown(ref GenericLoading? kept, string template)
    {
        if (GlobalUIRoot.Instant == null) return null;
        if (!kept.IsAlive()) kept = Create<GenericLoading>(template);
        if (kept != null) kept.On = true;
        return kept;
    }

    T? CreateBox<T>(string template) where T : GenericPopup => CanSpeak ? Create<T>(template) : null;

    static T? Create<T>(string template) where T : Component
    {
        if (GlobalUIRoot.Instant is not { } root || AssetObject.CreateSceneObject(Folder + template) is not { } made) return null;
        made.AttachTo(root.objCenterAnchor, keepPose: false);
        return made.Get<T>();
    }
}
