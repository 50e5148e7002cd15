using System.Numerics;
using SkiaSharp;

namespace Ruzizezare.Engine;

public partial class Node
{
    private const float ShadowOfOthers = 32;

    private SKPicture? strokes;
    private CachedImage? image, surfaceImage;
    private BackdropView? backdrop;

    /// <summary>Draws the node itself, behind its children. (0, 0) is its own upper left corner, y runs downwards.</summary>
    protected virtual void Draw(SKCanvas canvas)
    {
    }

    /// <summary>Draws over the children, in every frame that is drawn.</summary>
    protected virtual void DrawOver(SKCanvas canvas)
    {
    }

    protected virtual Caching Caching => Caching.Strokes;

    /// <summary>How far the drawing reaches beyond the node's box: shadows, glows.</summary>
    protected virtual float Bleed => 0;

    /// <summary>What the node draws fills the window's whole width.</summary>
    protected virtual bool RunsOn => Surface is Backdrop or { RunsOn: true };

    /// <summary>Lies behind all that the node draws and holds.</summary>
    public Surface? Surface
    {
        get;
        set
        {
            if (field == value)
                return;
            InvalidateView();
            field = value;
            surfaceImage = null;
            InvalidateView();
        }
    }

    /// <summary>Call it when <see cref="Draw"/> would now draw something else.</summary>
    protected void InvalidateDrawing()
    {
        DropDrawing();
        InvalidateView();
    }

    internal void Paint(SKCanvas canvas)
    {
        if (!active || alpha <= 0 || scale.X == 0 || scale.Y == 0 || !stage!.Paints(this))
            return;
        canvas.Save();
        canvas.Concat(Sk(ToParent()));
        if (IsMagnified)
            using (stage.Images.Magnify(scale.X))
                PaintHere(canvas, alpha);
        else
            PaintHere(canvas, alpha);
        canvas.Restore();
    }

    /// <summary>A node with a layer of its own is drawn outside the tree's order, but where, as large and as faded as its parents make it.</summary>
    internal void PaintAsLayer(SKCanvas canvas)
    {
        var faded = alpha;
        for (var node = Parent; node != null; node = node.Parent)
            faded *= node.alpha;
        if (faded <= 0 || !stage!.Paints(this))
            return;
        canvas.Save();
        canvas.Concat(Sk(StageMatrix()));
        PaintHere(canvas, faded);
        canvas.Restore();
    }

    internal void DropAllDrawings()
    {
        DropDrawing();
        foreach (var child in Children)
            child.DropAllDrawings();
    }

    private void PaintHere(SKCanvas canvas, float faded)
    {
        var draws = (hooks & Hooks.Draw) != 0 && width > 0 && height > 0;
        var asOne = faded < 1 && !(draws && Surface == null && Children.Count == 0 && Caching == Caching.Picture);
        if (asOne)
            canvas.SaveLayer(Reach(), stage!.Fade(faded));
        if (Surface != null && width > 0 && height > 0)
            PaintSurface(canvas, Surface);
        if (draws)
            PaintSelf(canvas, asOne ? 1 : faded);
        if (Children.Count > 0)
            PaintChildren(canvas);
        if ((hooks & Hooks.DrawOver) != 0)
            TryDraw(canvas, over: true);
        if (asOne)
            canvas.Restore();
    }

    private void PaintChildren(SKCanvas canvas)
    {
        if (Clips)
        {
            canvas.Save();
            if (ClipRadius > 0)
            {
                using var shape = new SKRoundRect(new SKRect(0, 0, width, height), ClipRadius);
                canvas.ClipRoundRect(shape, antialias: true);
            }
            else
            {
                canvas.ClipRect(new SKRect(0, 0, width, height));
            }
        }
        var culls = SkipsUnseen;
        for (var i = 0; i < Children.Count; i++)
        {
            var child = Children[i];
            if (child.layer == null && !(culls && child.IsUnseen(canvas)))
                child.Paint(canvas);
        }
        if (Clips)
            canvas.Restore();
    }

    /// <summary>Children wholly outside what can be seen are left out, so that a long list only paints a screenful.</summary>
    internal virtual bool SkipsUnseen => Clips || IsScrolled;

    /// <summary>Moves about under a clipping parent.</summary>
    internal bool IsScrolled { get; set; }

    private bool IsUnseen(SKCanvas canvas)
    {
        if (scale != Vector2.One || rotation != 0)
            return false;
        // What hangs on a child may throw its shadow further than the child itself.
        var edge = Math.Max(Math.Max(Bleed, Surface?.Bleed ?? 0), ShadowOfOthers);
        var (left, top) = (x + shift.X, y - shift.Y);
        return canvas.QuickReject(new SKRect(left - edge, top - edge, left + width + edge, top + height + edge));
    }

    private void PaintSelf(SKCanvas canvas, float faded)
    {
        switch (Caching)
        {
            case Caching.None:
                TryDraw(canvas, over: false);
                break;
            case Caching.Strokes:
                canvas.DrawPicture(strokes ??= Record());
                break;
            default:
                image ??= stage!.Images.Get(this, width, height, Bleed, c => TryDraw(c, over: false));
                stage!.Images.Paint(canvas, image, faded);
                break;
        }
    }

    private void PaintSurface(SKCanvas canvas, Surface surface)
    {
        if (surface is Backdrop room)
        {
            (backdrop ??= new BackdropView(stage!)).Paint(canvas, room, width, height);
            return;
        }
        var side = surface.RunsOn ? stage!.Side : 0;
        if (surfaceImage is not { IsDrawn: true } || surfaceImage.Width != width + 2 * side)
            surfaceImage = stage!.Images.Get(surface, new Vector2(width + 2 * side, height));
        if (surface.IsDear && !surfaceImage.IsDrawn)
        {
            stage!.Images.DrawAhead(surfaceImage, InvalidateView);
            return;
        }
        canvas.Translate(-side, 0);
        stage!.Images.Paint(canvas, surfaceImage);
        canvas.Translate(side, 0);
    }

    private SKPicture Record()
    {
        using var recorder = new SKPictureRecorder();
        TryDraw(recorder.BeginRecording(new SKRect(-Bleed - 64, -Bleed - 64, width + Bleed + 64, height + Bleed + 64)), over: false);
        return recorder.EndRecording();
    }

    private void TryDraw(SKCanvas canvas, bool over)
    {
        try
        {
            if (over)
                DrawOver(canvas);
            else
                Draw(canvas);
        }
        catch (Exception error)
        {
            // Once, because a node that cannot draw would say so in every frame.
            stage?.Log.Once(LogLevel.Error, $"{Path}: drawing failed: {error}");
        }
    }

    private void DropDrawing()
    {
        strokes?.Dispose();
        strokes = null;
        surfaceImage = null;
        if (image == null)
            return;
        Stage.Images.Drop(image);
        image = null;
    }

    /// <summary>What it covered when it last looked different.</summary>
    internal SKRect LastReach { get; set; }

    /// <summary>What the node and all that hangs on it cover of the window, in units from the view's upper left corner. Empty while it is out of sight.</summary>
    internal SKRect FindReach()
    {
        var reach = Reach();
        for (var node = this; node != null; node = node.Parent)
        {
            if (node != this && (!node.active || node.alpha <= 0))
                return SKRect.Empty;
            if (node != this && node.Clips && !reach.IntersectsWithInclusive(new SKRect(0, 0, node.width, node.height)))
                return SKRect.Empty;
            if (node != this && node.Clips)
                reach.Intersect(new SKRect(0, 0, node.width, node.height));
            reach = Sk(node.ToParent()).MapRect(reach);
        }
        return reach;
    }

    /// <summary>Whether another node lies over this one.</summary>
    internal bool IsPaintedBefore(Node other)
    {
        var (mine, its) = (LayerRoot, other.LayerRoot);
        if (mine != its)
            return CompareLayers(mine, its) < 0;
        var (a, b) = (this, other);
        for (var i = a.Depth - b.Depth; i > 0; i--)
            a = a.Parent!;
        for (var i = b.Depth - a.Depth; i > 0; i--)
            b = b.Parent!;
        // A parent of it would take it along.
        if (a == b)
            return false;
        while (a.Parent != b.Parent)
            (a, b) = (a.Parent!, b.Parent!);
        return a.SiblingIndex < b.SiblingIndex;
    }

    private int Depth
    {
        get
        {
            var depth = 0;
            for (var node = Parent; node != null; node = node.Parent)
                depth++;
            return depth;
        }
    }

    /// <summary>The box that holds the node and all that hangs on it, so that fading it needs no larger canvas than that.</summary>
    private SKRect Reach()
    {
        var edge = Math.Max(Bleed, Surface?.Bleed ?? 0);
        var side = RunsOn ? stage!.Side : 0;
        var reach = new SKRect(-edge - side, -edge, width + edge + side, height + edge);
        if (Clips)
            return reach;
        // Asking where a child lies brings the layout up to date, and a list may make rows for that.
        for (var i = 0; i < Children.Count; i++)
            if (Children[i] is { active: true } child)
                reach.Union(Sk(child.ToParent()).MapRect(child.Reach()));
        return reach;
    }

    private static SKMatrix Sk(Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
}
