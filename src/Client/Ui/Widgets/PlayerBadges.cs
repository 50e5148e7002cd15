using Ruzizezare.Engine;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Ui;

/// <param name="Make">Null for a player, or a game, that has nothing of the kind.</param>
internal sealed record PlayerBadge(int Order, Func<PlayerMiniInfo, Node?> Make);

/// <summary>Beside a player's name: how far features say he has come.</summary>
public sealed class PlayerBadges : Row
{
    public void Show(PlayerMiniInfo player)
    {
        Children.Clear();
        foreach (var (feature, badge) in Stage.Catalog.All<PlayerBadge>().OrderBy(static entry => entry.Value.Order))
            Stage.Log.Guard(this, feature, () =>
            {
                if (badge.Make(player) is { } node)
                    Children.Add(node);
            });
        Active = Children.Count > 0;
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
    public static void PlayerBadge(this Catalog catalog, string feature, int order, Func<PlayerMiniInfo, Node?> make) => catalog.Add(feature, new PlayerBadge(order, make));
}
