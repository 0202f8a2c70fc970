using System.Numerics;
using Felthaven.Engine.Input;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets.Lists;

/// <summary>On items and buttons of a list: a drag there moves the list, and clicks nothing.</summary>
public sealed class DragHelper : Component, ITouched
{
    /// <summary>The scroll view that is moved. As long as none is set, the nearest above.</summary>
    public ScrollView? View { get; set; }

    ITouched? Target
    {
        get
        {
            if (!View.IsAlive()) View = Object.Parent?.GetInParents<ScrollView>();
            return View is { ActiveAndEnabled: true } ? View : null;
        }
    }

    void ITouched.OnPress(bool down) => Target?.OnPress(down);

    void ITouched.OnDragStart() => Target?.OnDragStart();

    void ITouched.OnDrag(Vector2 delta) => Target?.OnDrag(delta);

    void ITouched.OnDragEnd() => Target?.OnDragEnd();
}
