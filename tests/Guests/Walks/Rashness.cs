using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Island;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;

namespace Ruzizezare.Worlds.Walks;

/// <summary>
/// Sees when somebody pays, stakes, answers or gives something up by a press that was meant for what had been there before. Whoever moves his hand to
/// a thing has seen it; what comes under a hand that rests, or under Enter, he has to read first.
/// </summary>
internal sealed class Rashness
{
    /// <summary>Half a second, less the frame in which it has come.</summary>
    private const double TimeToRead = .45;

    private const float Shaking = 16, Visible = .1f;

    private readonly Stage stage;
    private readonly bool byKeys;
    private readonly Action<string> tell;
    private readonly List<string> deeds = [];
    private readonly Dictionary<Node, Sight> underEnter = [];
    private Sight underHand = new(null, "", 0);
    private Vector2 hand, lastPlace;
    private readonly HashSet<(string Deed, GameConfiguration Game)> said = [];
    private GameConfiguration? game;
    private bool hadLine; // before this frame; when the line is back, the client says what its player has done without one, whatever he clicks just then
    private (string How, Sight Thing, double Age)? press;

    /// <param name="byKeys">The player's hand is quick on Enter, and not with the pointer.</param>
    public Rashness(Stage stage, WorldRoute route, bool byKeys, Action<string> tell)
    {
        (this.stage, this.byKeys, this.tell) = (stage, byKeys, tell);
        route.Said += message =>
        {
            using var visit = stage.Enter();
            if (hadLine && Deeds.Describe(message) is { } deed && !IsFree(message) && !IsSaidAgain(message, deed))
                deeds.Add(deed);
        };
        route.Asked = page =>
        {
            if (page == "/shop/buy")
                deeds.Add("pays money");
        };
        stage.Input.PointerPressed += hit =>
        {
            if (!byKeys && !HasMoved && FindClickable(hit) == underHand.Thing)
                Press("clicks", underHand);
        };
    }

    private bool IsFree(WireMessage message) => message switch
    {
        UndoMessage => stage.Root.Find<UndoHandler>() is { undoCharge: 0 },
        RematchMessage => game == null, // the lobby lets the opponent go whose game has ended without the player
        { PayloadURI: UserPayloadURI.ClaimZedarovOdadirAmmo } => ZedarovOdadirManager.Own is { CanGrantFreeAmmo: true },
        _ => false,
    };

    /// <summary>When the line is back, the client gives up once more what its player has given up already, and asks again for the rematch that he wants.</summary>
    private bool IsSaidAgain(WireMessage message, string deed) =>
        message is GameQuitMessage or RematchMessage && GameManager.I.gameConfiguration is { } present && !said.Add((deed, present));

    public void OnKey(Key key)
    {
        if (key is Key.Enter or Key.Space && stage.Input.Focus == null && underEnter.Values.FirstOrDefault(sight => sight.Thing is Button { InvitesClick: true } button && stage.Input.IsWithinReach(button)) is { } thing)
            Press($"presses {key} on", thing);
    }

    /// <summary>Looks at what a frame has brought, and at what a press in it has done.</summary>
    public void Look()
    {
        // One without a stake may be the friend's, and costs nothing. One that he had left goes on by itself, whatever he clicks just then: there he sits already.
        if (GameManager.I is { gameState: GameState.InActive or GameState.Joining, gameConfiguration: { isRemoteGame: true, isSpectator: false, roomCost: > 0 } present } && present != game)
            deeds.Add($"begins a game for {present.roomCost}");
        if (press is var (how, thing, age) && age < TimeToRead)
            foreach (var deed in deeds)
                tell(string.Create(CultureInfo.InvariantCulture, $"He {how} {thing.Words} after {age:0.00} s, and {deed}."));
        // A key is pressed at once, a click ends later, and whoever draws presses nothing.
        if (byKeys || !stage.Input.IsPressed || HasMoved)
            press = null;
        deeds.Clear();
        (game, hadLine) = (GameManager.I.gameConfiguration, Network.IsConnected);
        if (byKeys)
            LookForEnter();
        else
            LookUnderHand();
    }

    private bool HasMoved => Vector2.Distance(stage.Input.PointerPlace, hand) > Shaking;

    private void Press(string how, Sight thing) => press = (how, thing, stage.RealTime - thing.Since);

    private void LookUnderHand()
    {
        var thing = FindSeen(stage.Input.PointerPlace, FindCatchers());
        var words = Read(thing);
        if (HasMoved)
            (hand, underHand) = (stage.Input.PointerPlace, new Sight(thing, words, double.NegativeInfinity));
        else if (thing != underHand.Thing || words != underHand.Words)
            // A hand that shakes at the edge of a button changes nothing on the screen.
            underHand = new Sight(thing, words, stage.Input.PointerPlace == lastPlace ? stage.RealTime : underHand.Since);
        lastPlace = stage.Input.PointerPlace;
    }

    private void LookForEnter()
    {
        var catchers = FindCatchers();
        var buttons = stage.Root.FindAll<HotKey>().Where(static key => key.Takes(Key.Enter)).SelectMany(static key => key.Buttons)
            .Concat(ModalManager.I.Children.Where(static modal => modal.IsActive).SelectMany(static modal => modal.FindAll<Button>()).Where(static button => button.Kind == ButtonKind.Main))
            .Where(button => button.IsActive && FindSeen(StageDriver.MiddleOf(button), catchers) == button).ToHashSet<Node>();
        foreach (var gone in underEnter.Keys.Except(buttons).ToArray())
            underEnter.Remove(gone);
        foreach (var button in buttons)
            if (Read(button) is var words && underEnter.GetValueOrDefault(button)?.Words != words)
                underEnter[button] = new Sight(button, words, stage.RealTime);
    }

    /// <summary>All that can lie over something, the last in front.</summary>
    private List<Node> FindCatchers() => [.. stage.Root.FindAll<Node>().Where(static node => node is { CatchesPointer: true, IsActive: true } && !IsLid(node))];

    /// <summary>What lies on top, whether or not it takes a click at the moment.</summary>
    private static Node? FindSeen(Vector2 place, List<Node> catchers) => FindClickable(catchers.FindLast(node => Covers(node, place)));

    private static Node? FindClickable(Node? hit)
    {
        while (hit is not (null or IClickable))
            hit = hit.Parent;
        return hit;
    }

    private static bool IsLid(Node node) => node.GetType() == typeof(Node) && node.Children.Count == 0 && node.Surface == null;

    private static bool Covers(Node node, Vector2 place)
    {
        if (!IsIn(node, place))
            return false;
        var alpha = 1f;
        for (var around = node; around != null; around = around.Parent)
        {
            alpha *= around.Alpha;
            if (alpha < Visible || around.Clips && !IsIn(around, place))
                return false;
        }
        return true;
    }

    private static bool IsIn(Node node, Vector2 place)
    {
        var (inside, side) = (node.FromStage(place), node.SpansWindow ? node.Stage.Side : 0);
        return inside.X >= -side && inside.X <= node.Width + side && inside.Y >= 0 && inside.Y <= node.Height;
    }

    /// <summary>The words on a thing, and those that say whom or what it is about. Numbers there may count the time down. What is said on a whole page is not about the click.</summary>
    private static string Read(Node? thing)
    {
        if (thing == null)
            return "nothing";
        if (thing.Height >= thing.Stage.Size.Y)
            return $"{thing.GetType().Name} {thing.Name}";
        var subject = (Node?)thing.FindParent<AbstractBaseScrollItem>() ?? thing.FindParent<CommonModal>();
        return $"{thing.GetType().Name} {thing.Name} \"{ReadAll(thing)}\"{(subject != null ? $" of \"{string.Concat(ReadAll(subject).Where(static letter => !char.IsDigit(letter)))}\"" : "")}";
    }

    private static string ReadAll(Node thing) => string.Join(' ', thing.FindAll<Label>().Where(static label => label is { IsActive: true, ShownText.Length: > 0 }).Select(static label => label.ShownText));

    private sealed record Sight(Node? Thing, string Words, double Since);
}
