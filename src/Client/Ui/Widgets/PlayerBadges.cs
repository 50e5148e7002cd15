using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Ui;

/// <param name="Make">Null for a player, or a game, that has nothing of the kind.</param>
internal sealed record PlayerBadge(int Order, Func<PlayerMiniInfo, Node?> Make, BadgeIntroduction? Introduction);

/// <summary>What players are told once of their own badge.</summary>
/// <param name="SeenKey">Remembers on the device that they know.</param>
public sealed record BadgeIntroduction(string Text, string SeenKey);

/// <summary>Beside a player's name: how far features say he has come.</summary>
public sealed class PlayerBadges : Row
{
    private const float TipStays = 4, TipWidth = 380;

    private readonly Dictionary<Node, BadgeIntroduction> introductions = [];
    private Tip? tip;
    private int modalsBelow;

    public void Show(PlayerMiniInfo player)
    {
        Children.Clear();
        introductions.Clear();
        foreach (var (feature, badge) in Stage.Catalog.All<PlayerBadge>().OrderBy(static entry => entry.Value.Order))
            Stage.Log.Guard(this, feature, () =>
            {
                if (badge.Make(player) is not { } node)
                    return;
                Children.Add(node);
                if (badge.Introduction is { } introduction)
                    introductions[node] = introduction;
            });
        Active = Children.Count > 0;
    }

    /// <summary>Explains the first badge that the player does not know yet. It should stand in its place already.</summary>
    public void Introduce()
    {
        if (introductions.FirstOrDefault(static badge => !GamePrefs.GetBool(badge.Value.SeenKey)) is not { Key: { } badge, Value: { } introduction })
            return;
        GamePrefs.SetBool(introduction.SeenKey, true);
        GamePrefs.Flush();
        modalsBelow = ModalManager.I.OpenCount;
        tip = new Tip { Active = false, Layer = 3, Width = TipWidth, Children = { new Locale(introduction.Text) { Style = Styles.Tip } } };
        Children.Add(tip);
        AnimationManager.I.ToggleTooltip(tip, TipStays);
        tip.PointAt(badge, under: true);
    }

    /// <summary>It would lie over a dialog that opens meanwhile.</summary>
    protected override void Update()
    {
        base.Update();
        if (tip is { Active: true } && ModalManager.I.OpenCount > modalsBelow)
            tip.Active = false;
    }

    protected override void Build()
    {
        Gap = 8;
        Justify = Align.Center;
        Active = false;
    }
}

public static class PlayerBadgeSources
{
    /// <summary>Adds a badge to every place that shows who a player is. It is about 26 high.</summary>
    /// <param name="order">Lower numbers come first.</param>
    public static void PlayerBadge(this Catalog catalog, string feature, int order, Func<PlayerMiniInfo, Node?> make, BadgeIntroduction? introduction = null) =>
        catalog.Add(feature, new PlayerBadge(order, make, introduction));
}
