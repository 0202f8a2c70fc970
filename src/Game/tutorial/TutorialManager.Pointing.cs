using System.Globalization;
using Type = Felthaven.Core.Data.Records.BS_TUTORIAL.Type;

namespace Felthaven.Game.Tutorial;

/// <summary>Steps that wait until the player presses one certain thing.</summary>
public sealed partial class TutorialManager
{
    /// <summary>Seconds to wait for a step's target, since menus take a moment to open. Then the step is skipped.</summary>
    const float Patience = 3f;

    /// <summary>Seconds for which a target has to stand still before the arrow points at it, so that the player needn't chase it.</summary>
    const float Rest = 0.1f;

    float waited, rested;
    Vector3 lastPlace;
    bool points;
    UIButtonX? wanted;

    bool IsPointing => currentTutorialData.actionType is Type.Arrow or Type.ArrowWithTouchBox or Type.ArrowWithMessageTop
        or Type.ExtraCueLevelupItem or Type.ExtraGameStart1 or Type.ExtraGameStart2 or Type.ExtraGameStart3;

    void BeginPointing()
    {
        (waited, rested, points) = (0f, 0f, false);
        overlay.EnableBlackBG(false);
    }

    void Point()
    {
        if (points)
        {
            if (!overlay.HasTarget) EndPointing();
            else if (wanted.IsAlive()) Brings(wanted.Object);
            return;
        }

        if (PopupManager.Instant.InputBlocked || overlay.IsAside) return;
        waited += Clock.Delta;
        if (FindTarget(currentTutorialData) is { } target && !Brings(target) && StandsStill(target)) Show(currentTutorialData, target);
        else if (waited > Patience) Miss();
    }

    void Miss()
    {
        LogFile.Write($"Target Path is Bad! :\n{currentTutorialData.target}");
        ActionEnd(0f);
    }

    /// <summary>Scrolls the target's list back if the player has moved it away. False if that isn't needed.</summary>
    static bool Brings(SceneObject target)
    {
        if (target.GetInParents<CentreOnChild>() is not { } list) return false;
        SceneObject item = target;
        while (item.Parent is { } above && above != list.Object) item = above;
        if (list.IsInMiddle(item)) return false;
        list.CentreOn(item);
        return true;
    }

    bool StandsStill(SceneObject target)
    {
        bool moved = target.ScenePosition != lastPlace;
        lastPlace = target.ScenePosition;
        rested = moved ? 0f : rested + Clock.Delta;
        return rested >= Rest;
    }

    void Show(in BS_TUTORIAL step, SceneObject target)
    {
        points = true;
        overlay.EnableBlackBG(true);
        overlay.MoveTarget(target);
        overlay.ShowArrow(target, step.param1, step.param2, step.param3);
        if (step.actionType is not (Type.Arrow or Type.ArrowWithMessageTop or Type.ExtraGameStart2)) overlay.ShowTouchBox(step.param1);
        if (step.param4 != "" && step.actionType is not (Type.Arrow or Type.ArrowWithTouchBox or Type.ExtraGameStart2))
            overlay.ShowMessageTop(Texts.Get(step.param4), step.actionType == Type.ExtraGameStart3 ? Number(step.param2) : null);
        wanted = target.Get<UIButtonX>() ?? target.GetInChildren<UIButtonX>();
        if (wanted != null) wanted.Clicked += EndPointing;
    }

    /// <summary>Called when the target was pressed, or has disappeared.</summary>
    void EndPointing()
    {
        if (wanted != null) wanted.Clicked -= EndPointing;
        wanted = null;
        points = false;
        overlay.RollbackTarget();
        overlay.EnableBlackBG(false);
        overlay.HideArrow();
        overlay.HideMessageTop();
        ActionEnd();
    }

    /// <summary>
    /// Finds a step's target. Some steps name it in parts: a root, a child's number or path, and a path below that. Such a target, or the
    /// object around it, is turned into a button.
    /// </summary>
    static SceneObject? FindTarget(in BS_TUTORIAL step)
    {
        string[] parts = step.target.Split('|');
        switch (step.actionType)
        {
            case Type.ExtraCueLevelupItem:
                return parts.Length == 3 ? Touchable(ChildOf(parts[0], parts[1])?.FindPath(parts[2])) : null;
            case Type.ExtraGameStart1 or Type.ExtraGameStart3:
                return parts.Length == 2 ? Touchable(ChildOf(parts[0], parts[1])) : null;
            case Type.ExtraGameStart2:
                return parts.Length == 3 ? Touchable(AssetObject.FindSceneObject(parts[0])?.FindPath(parts[1]))?.FindPath(parts[2]) : null;
            default:
                return AssetObject.FindSceneObject(step.target);
        }
    }

    static SceneObject? ChildOf(string root, string number) =>
        int.TryParse(number, NumberStyles.Integer, CultureInfo.InvariantCulture, out int place)
            ? AssetObject.FindSceneObject(root)?.Children.ElementAtOrDefault(place)
            : null;

    static SceneObject? Touchable(SceneObject? found)
    {
        if (found == null || found.Get<UIButtonX>() != null) return found;
        if (found.Get<HitArea>() == null) found.Add<HitArea>();
        found.Add<UIButtonX>();
        return found;
    }
}
