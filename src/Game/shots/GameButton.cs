/*
 * Draws a game's ball and name on a button, in the cloth's colour with a check mark when chosen
 * and plain otherwise. The check mark's On is the only record of the choice: IsChosen reads and
 * writes it, and Face picks the look from it for both layout and painting. A press doesn't change
 * it here, so the owner has to set IsChosen.
 */
namespace Felthaven.Game.Shots;

/// <summary>Chooses the game whose shots are listed. The chosen button has the colour of the game's cloth.</summary>
sealed class GameButton : Pressable
{
    const int Wide = 264, High = 72, BallSide = 34;

    static readonly ButtonLook plain = new(Planes.Button(Palette.Ink3, Palette.InkSide, 0.28f, Round, Ui.Look.Depth.M));

    /// <summary>
    /// A constant, so the static look above can use it before this line.
    /// </summary>
    const float Round = 20f;

    readonly ButtonLook cloth;
    readonly Sprite ball, check = new("icon_check", 24, 24);
    readonly Label name;

    public GameButton(int game)
    {
        Discipline discipline = SharedGames.DisciplineOf(game);
        Size = (Wide, High);
        Name = $"Game {game}";
        cloth = new(Planes.ModeCard(discipline.Colour) with { Radius = Round, Depth = Ui.Look.Depth.M });
        Children =
        [
            ball = new Sprite(discipline.Emblem, BallSide, BallSide), check,
            name = new Label("", TextStyles.Rank)
            {
                Key = SharedGames.NameOf(game),
                Pivot = Pivot.Left,
                Sizing = TextSizing.Shrink,
                Size = (150, 30),
            },
        ];
    }

    public bool IsChosen
    {
        get => check.On;
        set => check.On = value;
    }

    ButtonLook Face => IsChosen ? cloth : plain;

    protected override void OnLayout()
    {
        // Ball, name and check mark move with the face as it sinks, or they would seem to float
        // above a pressed button.
        float rise = Face.FaceRise(Sunk, usable: true);
        ball.At = new(-96f, rise);
        name.At = new(-66f, rise);
        check.At = new(104f, rise);
    }

    protected override void Paint(Canvas canvas) => Face.Paint(canvas, Area, Sunk, usable: true, Colour);
}
