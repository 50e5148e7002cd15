using System.Numerics;

namespace Ruzizezare.Engine;

/// <summary>
/// A hand that rests on one place. Whoever double-clicks, or clicks on and on, does not see at once that something else has come there: what he clicks next was meant for what was
/// there before. So for a moment what has just come or changed under such a hand takes no click. What he moves his hand to he has seen. A hand may also rest on a key.
/// </summary>
public sealed class RestingHand(Stage stage)
{
    /// <summary>A hand that rests still wanders so far.</summary>
    private const float Shaking = 20;

    /// <summary>A hand that goes on clicking may take longer, but not for ever: by then it means what is there.</summary>
    private const double UsualTimeToNotice = .5, LongestTimeToNotice = 1;

    private Vector2 place;
    private Node? thing;
    private int meaning;
    private double cameAt = double.NegativeInfinity, ignoredAt = double.NegativeInfinity;

    /// <summary>Whether a press now is meant for what lies under the hand.</summary>
    public bool Press()
    {
        var time = FindTimeToNotice();
        var isMeant = stage.RealTime - cameAt >= Math.Max(time, LongestTimeToNotice) || stage.RealTime - Math.Max(cameAt, ignoredAt) >= time;
        if (!isMeant)
            ignoredAt = stage.RealTime;
        return isMeant;
    }

    public void Move(Vector2 to, Node? seen)
    {
        if (Vector2.Distance(place, to) > Shaking)
            (place, cameAt) = (to, double.NegativeInfinity);
        See(seen);
    }

    /// <summary>Looks whether something has come or changed while the hand did not move. What glides by in a list that the hand has set going has not come by itself.</summary>
    public void Look(Node? seen)
    {
        if (See(seen) && !FollowsHand(seen))
            cameAt = stage.RealTime;
    }

    /// <summary>What lay there has taken the click. What a list that still moves brings there next was not meant.</summary>
    public void EndClick()
    {
        for (var node = thing; node != null; node = node.Parent)
            (node as ScrollArea)?.LeaveHand();
    }

    private bool See(Node? seen)
    {
        var before = (thing, meaning);
        (thing, meaning) = (seen, FindMeaning(seen));
        return before != (thing, meaning);
    }

    private static bool FollowsHand(Node? node)
    {
        for (; node != null; node = node.Parent)
            if (node is ScrollArea { FollowsHand: true })
                return true;
        return false;
    }

    private static int FindMeaning(Node? node)
    {
        var all = new HashCode();
        for (; node != null; node = node.Parent)
            if (node.Meaning is { } own)
                all.Add(own);
        return all.ToHashCode();
    }

    private double FindTimeToNotice()
    {
        for (var node = thing; node != null; node = node.Parent)
            if (node.TimeToNotice is { } own)
                return own;
        return UsualTimeToNotice;
    }
}
