namespace Felthaven.Game.Rooms;

/// <summary>A room as one finds it in the list: its front leads there, its back tells the rules.</summary>
sealed class RoomCard : Component
{
    public const int Width = 480;
    public const int Height = 444;
    const float TurnTime = 0.2f;

    static readonly Vector3 straight = Vector3.Zero, edgeOn = new(0f, 90f, 0f);

    readonly RotationTween turn = new() { Enabled = false };
    readonly RoomBack back;
    bool turning;

    public RoomCard(BS_GAMETABLE room, Action<BS_GAMETABLE> chosen)
    {
        Room = room;
        Name = $"{room.index}";
        With = [turn];
        Children =
        [
            Front = new RoomFront(room) { Name = $"Room {room.index}", Clicked = () => chosen(room), Rules = ShowRules },
            back = new RoomBack(room) { On = false, Return = Turn },
        ];
    }

    public BS_GAMETABLE Room { get; }

    public RoomFront Front { get; }

    /// <summary>The list closes: next time all cards lie on their backs.</summary>
    public void ShowFront()
    {
        turn.Enabled = turning = false;
        Object.Angles = straight;
        (Front.On, back.On) = (true, false);
    }

    void ShowRules()
    {
        if (RoomUtils.IsCurrentMatchCombo(Room) && RoomUtils.IsCurrentMatchComboModeExtra(Room.index)) ReferenceManager.ShowComboModeInfoPopup();
        else Turn();
    }

    void Turn()
    {
        if (turning) return;
        turning = true;
        TweenUtils.Set(turn, straight, edgeOn, TurnTime, Curve.Linear);
        turn.Finished.AddOnce(ShowOtherSide);
    }

    void ShowOtherSide()
    {
        (Front.On, back.On) = (back.On, Front.On);
        TweenUtils.Set(turn, edgeOn, straight, TurnTime, Curve.Linear);
        turn.Finished.AddOnce(() => turning = false);
    }
}
