/*
 * Draws a whole frame: each camera in turn merges the widgets of the panels it sees with the
 * visuals by queue, and the developers' overlay comes last, on top. Panels and visuals are sorted
 * once per frame, and all cameras share the lists, so each camera walks the visuals with an index
 * of its own, starting from 0.
 */
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Widgets;

namespace Felthaven.Engine.Cameras;

/// <summary>Paints what the cameras see, one camera after the other, each from the lowest queue to the highest.</summary>
public sealed class Painter(Canvas canvas)
{
    readonly Overlay overlay = new(canvas);

    public void Paint()
    {
        canvas.Begin();
        List<Panel> panels = PanelOrder.Sorted();
        List<Visual> visuals = Visual.Sorted();
        for (int i = 0; i < Camera.All.Count; i++) Paint(Camera.All[i], panels, visuals);
        overlay.Paint();
        canvas.End();
    }

    void Paint(Camera camera, List<Panel> panels, List<Visual> visuals)
    {
        int next = 0;
        foreach (Panel panel in panels)
        {
            if (!camera.Sees(panel.Object.Layer)) continue;
            int clips = PushClips(panel, camera);
            DrawGroup? group = null;
            IReadOnlyList<Widget> widgets = panel.Drawn;
            for (int i = 0; i < widgets.Count; i++)
            {
                Widget widget = widgets[i];
                if (widget.Group != group)
                {
                    group = widget.Group;
                    // Only visuals strictly below the group's queue go first. With groups at 3 and
                    // 5, a visual at 3 is painted between them.
                    next = PaintUpTo(group!.FinalQueue, next, camera, visuals);
                }

                if (widget.FinalAlpha > 0f) Paint(widget, camera);
            }

            for (; clips > 0; clips--) canvas.PopClip();
        }

        // Paints what lies above the last group, or all visuals if the camera sees no panel.
        PaintUpTo(int.MaxValue, next, camera, visuals);
    }

    void Paint(Widget widget, Camera camera)
    {
        canvas.Place(camera.Place(widget.Object), widget.AlphaAbove);
        try
        {
            widget.RaiseDrawing();
            widget.Paint(canvas);
        }
        catch (Exception problem)
        {
            // Caught per widget, so that the rest is still painted and the panel's clips are
            // popped.
            ErrorLog.Report(problem, widget);
        }
    }

    int PaintUpTo(int queue, int next, Camera camera, List<Visual> visuals)
    {
        for (; next < visuals.Count && visuals[next].Queue < queue; next++)
        {
            Visual visual = visuals[next];
            if (!camera.Sees(visual.Object.Layer)) continue;
            canvas.Place(camera.Place(visual.Object), 1f);
            try { visual.Paint(canvas); }
            catch (Exception problem) { ErrorLog.Report(problem, visual); }
        }

        return next;
    }

    /// <summary>Returns how many clips were pushed: a list inside a list is cut at the edges of both.</summary>
    int PushClips(Panel panel, Camera camera)
    {
        int pushed = panel.Object.Parent?.GetInParents<Panel>() is { } above ? PushClips(above, camera) : 0;
        if (panel.Clip == null) return pushed;
        // The recursion left the canvas placed for an outer panel, and the view is measured in
        // this panel's plane.
        canvas.Place(camera.Place(panel.Object), 1f);
        canvas.PushClip(panel.View, panel.Softness);
        return pushed + 1;
    }
}
