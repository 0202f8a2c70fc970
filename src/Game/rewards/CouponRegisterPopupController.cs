/*
 * Sends the entered code to the server and turns the answer into a short message. The button and
 * the input field's Submitted both lead to Register, which refuses an empty entry without asking
 * the server. The answer arrives in OnReceiveCouponData, and only a success closes the pop-up, so
 * after a refusal the player can correct the code.
 */
namespace Felthaven.Game.Rewards;

/// <summary>Lets the player enter a code that brings a gift by mail.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/CouponRegisterPopup")]
sealed partial class CouponRegisterPopupController : PopupController
{
    const int LongestCode = 24;

    readonly ServerCall<rs_use_coupon> asking;
    readonly InputField code = new(Say.YourCode, 400) { IsOnChalk = true, At = new(0f, -14f), Limit = LongestCode };
    readonly MenuButton register = new(Say.Ok, ButtonKind.Primary) { Width = 400, At = new(0f, -94f) };

    public CouponRegisterPopupController()
    {
        asking = new(this) { Covers = true };
        register.Clicked = Register;
        // The submitted text is ignored, because Register reads the field itself and so treats
        // both ways alike.
        code.Submitted = _ => Register();
        Window =
        [
            new PopUpPlane(480, 324),
            new Label("", TextStyles.Title.OnChalk())
            {
                Key = Say.Coupon,
                Pivot = Pivot.Left,
                At = new(-200f, 100f),
                Sizing = TextSizing.Shrink,
                Size = (400, 42),
            },
            new Label("", TextStyles.Label.Quiet()) { Key = Say.YourCode, Pivot = Pivot.Left, At = new(-200f, 40f) },
            code, register,
            new IconButton("icon_close") { Name = "Close", At = new(236f, 158f), Clicked = HideView },
        ];
    }

    protected override void InitData()
    {
        // Removes the code left from the last time, as closing the pop-up doesn't clear it.
        code.Value = "";
        code.Input.Focused = true;
    }

    [Hears(nameof(ReferenceManager.OpenCouponRegisterPopup))] void Open() => ShowView();

    [Hears(nameof(ReferenceManager.CouponResult))]
    void OnReceiveCouponData(rs_use_coupon answer)
    {
        // Any other result gives null: no message appears and the pop-up stays open.
        string? text = answer.result switch
        {
            0 => Say.ThankYouYourGift,
            1 => Say.ThisCodeIsntValid,
            2 => Say.ThisCodeHasBeenUsedAlready,
            _ => null,
        };
        if (text != null) PopupManager.Instant.AddToastMsg(null, Texts.Get(text));
        if (answer.result == 0) HideView();
    }

    void Register()
    {
        // A copied code often has a blank behind it.
        string entered = code.Value.Trim();
        // An entry of blanks alone is empty after trimming and ends here too.
        if (entered == "") PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.PleaseEnterACouponCode));
        else asking.On_rq_use_coupon(entered);
    }
}
