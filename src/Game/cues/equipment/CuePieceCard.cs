namespace Felthaven.Game.Cues.Equipment;

/// <summary>Pieces of a cue, shown as the cue that they will be. Once there are enough, the card can be pressed.</summary>
sealed class CuePieceCard : CueCard
{
    const string PieceSprite = UIDefine.Post_CuePieceSprite;

    readonly MenuButton make = new("") { Icon = PieceSprite, Width = 152, At = Place(92, 468) };
    readonly Sprite piece = new(PieceSprite, 30, 30);
    readonly Label count = new("", Letters.Money with { EvenDigits = true }) { Pivot = Pivot.Left };
    readonly Sprite completed = new("UI_BALL_00", 50, 50) { Name = "Completed", At = Place(168, 14), Children = [new Sprite("check", 28, 28)] };

    public CuePieceCard() : base(clothHeight: 354f) => Children = [make, piece, count, completed];

    public CuePieceData CurrentCuePieceData { get; private set; } = null!;

    public bool IsCompleted => CurrentCuePieceData.CurrAmount >= CurrentCuePieceData.CompleteAmount;

    /// <summary>The player wants the cue; also pressed beside the button.</summary>
    public Action? Pressed
    {
        set => Clicked = make.Clicked = value;
    }

    public void Set(CuePieceData pieces)
    {
        const float Gap = 8f;
        CurrentCuePieceData = pieces;
        base.Set(pieces);
        make.Name = $"Make {pieces.Index}";
        make.On = completed.On = IsCompleted;
        piece.On = count.On = !IsCompleted;
        make.Text = count.Text = $"{pieces.CurrAmount}/{pieces.CompleteAmount}";
        float left = (CardWidth - piece.Width - Gap - count.Writing.Width) / 2f;
        piece.At = Place(left + piece.Width / 2f, 468);
        count.At = Place(left + piece.Width + Gap, 468);
    }
}
