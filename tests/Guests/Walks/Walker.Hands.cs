using System.Numerics;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Worlds.Walks;

// What a person does with pointer and keys.
internal sealed partial class Walker
{
    private const double ReluctanceToLeave = 2;
    private const string WayToCabinet = "All";

    private static readonly string[] texts = ["Ann", "7", "-1", "123456", "Привет", "مرحبا", "<b>x</b>", "'; --", "🙂", new('W', 60), ""];

    private static readonly Key[] keys =
        [Key.Escape, Key.Escape, Key.Enter, Key.Space, Key.Tab, Key.Tab, Key.Left, Key.Right, Key.Up, Key.Down, Key.PageDown, Key.Home, Key.Backspace, Key.F11];

    /// <summary>What has closed a dialog, in whichever. The player looks around before he leaves.</summary>
    private readonly HashSet<string> exits = [];

    /// <summary>What the player has seen and never clicked.</summary>
    private readonly HashSet<string> untried = [];

    /// <summary>To which dialog a click has led. As long as something there is untried, it draws the player back.</summary>
    private readonly Dictionary<string, string> ways = [];

    /// <summary>The thing in the lobby that this player can't leave alone. Much shows only after many visits.</summary>
    private string favourite;

    private void UseHands()
    {
        var choices = FindChoices();
        untried.UnionWith(choices.Select(LooksOf).Where(looks => !clicks.ContainsKey(looks)));
        if (LiveInFeature(choices))
            return;
        if (isDevoted && chance.Next(3) != 0 && choices.Find(static node => node is Button { Name: "Start" or "Host" or "Challenge" } && node.FindParent<BaseModal>() != null) is { } start)
            Click(start, "has come for this and clicks");
        else if (choices.Count == 1 && chance.Next(2) == 0)
            LookOn();
        else if (Stage.Input.Focus is { TakesText: true } && chance.Next(2) == 0)
            Write();
        else if (choices.Count == 0 || chance.Next(12) == 0)
            Press();
        else if (chance.Next(12) == 0)
            Drag();
        else if (chance.Next(15) == 0)
            Fumble();
        else if ((isDevoted || chance.Next(4) == 0) && FindInLobby(choices, favourite) is { } loved)
            Click(loved, "comes back and clicks");
        else
            Click(Pick(chance, [.. choices.GroupBy(LooksOf).MinBy(alike => GetBoredom(alike.Key, alike.First()) + chance.NextDouble() * 2)!]), "clicks");
    }

    /// <summary>How often the player has clicked such a thing, or once if there is more to see behind it.</summary>
    private double GetBoredom(string looks, Node node)
    {
        var count = clicks.GetValueOrDefault(looks);
        if (count > 1 && ways.TryGetValue(looks, out var dialog) && untried.Any(other => other.Contains(dialog, StringComparison.Ordinal)))
            count = 1;
        return count + (exits.Contains(KindOf(node)) ? ReluctanceToLeave : 0);
    }

    /// <summary>A thing in the lobby, or the way to the cabinet, where it stands if there is no room for it on the shelf.</summary>
    private static Node? FindInLobby(List<Node> choices, string thing)
    {
        return Find(thing) ?? Find(WayToCabinet);

        Node? Find(string name) => choices.Find(node => node.FindParent<BaseModal>() is null or CabinetModal && (node.Name ?? node.Parent?.Name) == name);
    }

    /// <summary>Something is shown to him, and all that he could do is leave.</summary>
    private void LookOn()
    {
        Note("looks on");
        Live(Pick(chance, [2, 10]));
    }

    private void Write()
    {
        var text = Pick(chance, texts);
        Note($"writes \"{text}\"");
        driver.Type(text);
        if (chance.Next(2) == 0)
            Press(Key.Enter);
    }

    private void Press()
    {
        var key = Pick(chance, keys);
        Note($"presses {key}");
        Press(key);
    }

    private void Press(Key key, KeyModifiers modifiers = KeyModifiers.None)
    {
        rashness?.OnKey(key);
        driver.Press(key, modifiers);
    }

    /// <summary>Begins on something that can be drawn, if there is any.</summary>
    private void Drag()
    {
        var things = Stage.Root.FindAll<IDraggable>().OfType<Node>().Where(static node => node.IsActive).Select(StageDriver.MiddleOf).Where(IsSeen).ToArray();
        var from = things.Length > 0 ? Pick(chance, things) : AnyPlace();
        var to = AnyPlace();
        Note($"draws from {from.X:0} {from.Y:0} to {to.X:0} {to.Y:0}");
        driver.Drag(from, to);
    }

    /// <summary>Takes something into the hand, often a checker on its way to where it can go, and presses keys meanwhile.</summary>
    private void Fumble()
    {
        var checkers = Stage.Root.FindAll<TokenHandler>().Where(static token => token is { IsActive: true, IsMovable: true }).ToArray<Node>();
        var choices = checkers.Length > 0 && chance.Next(4) != 0 ? checkers : [.. FindChoices()];
        var thing = choices.Length > 0 ? Pick(chance, choices) : Stage.Root;
        var (from, to, frames) = (StageDriver.MiddleOf(thing), AnyPlace(), Pick(chance, [2, 10, 40, 90]));
        var pressed = "";
        Stage.Input.PointerMoved(from);
        Stage.Input.PointerDown(from);
        for (var i = 1; i <= frames; i++)
        {
            driver.Frame(frame);
            if (i == 2 && Stage.Root.FindAll<TokenHolder>().Where(static holder => holder.isHighlighted).ToArray() is { Length: > 0 } targets && chance.Next(5) != 0)
                to = StageDriver.MiddleOf(Pick(chance, targets));
            Stage.Input.PointerMoved(Vector2.Lerp(from, to, i / (float)frames));
            if (chance.Next(60) != 0)
                continue;
            var key = Pick(chance, [Key.Escape, Key.Enter, Key.Space, Key.Tab, Key.Z, Key.Z]);
            pressed += $", {key}";
            Press(key, key == Key.Z ? KeyModifiers.Control : KeyModifiers.None);
        }
        Stage.Input.PointerUp(to);
        driver.Frame(frame);
        Note($"draws {NameOf(thing)} to {to.X:0} {to.Y:0} in {frames} frames{pressed}");
    }

    private Vector2 AnyPlace() => new(chance.NextSingle() * Stage.Size.X, chance.NextSingle() * Stage.Size.Y);

    private void Click(Node node, string how)
    {
        Note($"{how} {NameOf(node)}");
        var looks = LooksOf(node);
        clicks[looks] = clicks.GetValueOrDefault(looks) + 1;
        untried.Remove(looks);
        var (dialog, before) = (node.FindParent<BaseModal>(), FindDialogs());
        var place = StageDriver.MiddleOf(node);
        driver.Click(place);
        if (dialog != null && !ModalManager.I.IsModalOpen(dialog))
            exits.Add(KindOf(node));
        if (FindDialogs().Except(before).LastOrDefault() is { } opened)
            ways[looks] = $"/{opened.Name}/";
        FollowHabit(place);
    }

    /// <summary>All that a click would reach and that would answer it.</summary>
    private List<Node> FindChoices() =>
        [.. Stage.Root.FindAll<Node>().Where(node => node.IsActive && node is IClickable { InvitesClick: true } or IKeyTarget { TakesText: true } && IsWithinReach(node))];

    private bool IsWithinReach(Node node)
    {
        var place = StageDriver.MiddleOf(node);
        if (!IsSeen(place))
            return false;
        var hit = Stage.Input.NodeAt(place);
        while (hit is not (null or IClickable or IKeyTarget))
            hit = hit.Parent;
        return hit == node;
    }

    private bool IsSeen(Vector2 place) => place.Y >= 0 && place.Y <= Stage.Size.Y && place.X >= -Stage.Side && place.X <= Stage.Size.X + Stage.Side;

    /// <summary>One card, gift or pack is like the next: the player wouldn't try them all before he looks elsewhere.</summary>
    private string LooksOf(Node node) => string.Concat(NameOf(node).Where(static letter => !char.IsDigit(letter)));

    private static string KindOf(Node node) => $"{node.GetType().Name} {node.Name}";

    /// <summary>By which the player knows a thing again. One without a name of its own may be all that a named one consists of.</summary>
    private string NameOf(Node node) =>
        $"{Stage.Scenes.ActiveName}/{node.FindParent<BaseModal>()?.Name}/{node.Parent?.GetType().Name}/{node.GetType().Name} {node.Name ?? (node as Button)?.Text ?? node.Parent?.Name}";
}
