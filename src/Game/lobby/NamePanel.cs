namespace Felthaven.Game.Lobby;

/// <summary>Asks for a name, and new players also for the friend who has invited them.</summary>
sealed class NamePanel : Component
{
    const int MostLetters = 16;
    const int Wide = 480;
    const int InvitationRoom = 122;

    static readonly TextStyle question = TextStyles.Label with { Colour = Palette.QuietOnChalk };

    readonly PopUpPlane plane = new(560, 496) { Pivot = Pivot.TopLeft };
    readonly Sprite flag = new("xx", 46, 31) { At = new(87, -183) };
    readonly InputField nickname = new("", Wide) { IsOnChalk = true, Limit = MostLetters, Height = 92, Indent = 86, TopLeft = (40, 138) };
    readonly InputField recommender = new(Say.AFriendsNickname, Wide)
    {
        IsOnChalk = true,
        Limit = MostLetters,
        Height = 60,
        Indent = 24,
        TopLeft = (40, 284),
    };
    readonly SceneObject invitation;
    readonly MenuButton take;

    readonly bool isNewcomer;

    /// <param name="isNewcomer">New players see the panel beside the title, others in the middle of the lobby.</param>
    public NamePanel(bool isNewcomer)
    {
        this.isNewcomer = isNewcomer;
        Object.Position = isNewcomer ? new(656f, -104f, 0f) : new(-280f, 175f, 0f);
        nickname.Changed = Shrink;
        // Only new players get a cue after choosing a name.
        take = new(isNewcomer ? Say.TakeACue : Say.Ok, ButtonKind.Primary, ButtonSize.Large) { Width = Wide };
        Children =
        [
            plane,
            new Label("", TextStyles.Title.OnChalk()) { Key = Say.WhoIsPlaying, Pivot = Pivot.Left, At = new(40, -62) },
            new Label("", question) { Key = Say.YourNickname, Pivot = Pivot.Left, At = new(40, -118) },
            nickname, flag, new Sprite("cube_plain", 72, 74) { At = new(464, -185) },
            invitation = new SceneObject("Invitation")
            {
                Children = [new Label("", question) { Key = Say.WhoInvitedYou, Pivot = Pivot.Left, At = new(40, -264) }, recommender],
            },
            take,
        ];
    }

    public Action Chosen
    {
        set
        {
            take.Clicked = value;
            nickname.Submitted = _ => value();
        }
    }

    public string Nickname => nickname.Value.Trim();

    /// <summary>Empty when nobody has invited the player.</summary>
    public string Recommender
    {
        get => invitation.On ? recommender.Value.Trim() : "";
        set => recommender.Value = value;
    }

    /// <param name="name">Stands in the field at first.</param>
    public void Show(string name)
    {
        On = true;
        invitation.On = isNewcomer && !NetData.Instant.DisableInviteNickname;
        plane.Height = invitation.On ? 496 : 496 - InvitationRoom;
        take.TopLeft = (40, invitation.On ? 384 : 384 - InvitationRoom);
        flag.Picture = PlayerSetting.Instant.GetISOCountryCode();
        nickname.Value = name;
        Shrink(name);
        nickname.Input.Focused = true;
    }

    /// <summary>Makes the letters of a long name smaller, so that it stays clear of the chalk.</summary>
    void Shrink(string name)
    {
        const float Largest = 44f, Room = 292f;
        float wide = new TextLayout(name, Largest, Weight.Bold).Width;
        nickname.Letters = new(Largest * Math.Min(1f, Room / Math.Max(1f, wide)), Weight.Bold, Palette.Chalk);
    }
}
