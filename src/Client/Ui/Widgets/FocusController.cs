using System.Numerics;

namespace Ruzizezare.Client.Ui;

/// <summary>Brings one of its children to the front: the others fade, it moves to a place of honour and grows.</summary>
public class FocusController : Node
{
    private const float FadeSeconds = .3f, MoveSeconds = .3f, Growth = 1.3f;
    private Sequence? focusSequence;

    /// <summary>Where the focused child goes, wherever in the tree this stands.</summary>
    public Node? targetTransform { get; set; }
    public Node? currentFocusedObject { get; private set; }
    public bool IsAnyObjInFocus => currentFocusedObject != null;

    /// <summary>Does nothing while another child has the focus; the action then never runs.</summary>
    public void FocusObject(Node obj, Action? onComplete = null)
    {
        if (IsAnyObjInFocus)
            return;
        currentFocusedObject = obj;
        focusSequence?.Kill();
        focusSequence = new Sequence();
        foreach (var other in Children)
        {
            other.TakesInput = other == obj;
            if (other != obj)
                focusSequence.Join(other.FadeTo(0, FadeSeconds).With(Eases.InOutQuad));
        }
        var way = targetTransform!.WorldPosition - (obj.WorldPosition - obj.Shift * WorldScale);
        focusSequence.Append(obj.ShiftTo(way / WorldScale, MoveSeconds)).Join(obj.ScaleTo(Growth, MoveSeconds).With(Eases.OutBack));
        if (onComplete != null)
            focusSequence.Call(onComplete);
    }

    /// <summary>Everything back to its place.</summary>
    public void RemoveAllFocusesAndReset(Action? onComplete = null)
    {
        currentFocusedObject = null;
        focusSequence?.Kill();
        focusSequence = new Sequence();
        foreach (var child in Children)
        {
            child.TakesInput = true;
            focusSequence.Join(child.ShiftTo(Vector2.Zero, MoveSeconds)).Join(child.ScaleTo(1, MoveSeconds)).Join(child.FadeTo(1, FadeSeconds));
        }
        if (onComplete != null)
            focusSequence.Call(onComplete);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (IsAnyObjInFocus)
            RemoveAllFocusesAndReset();
    }
}
