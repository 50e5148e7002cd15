using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Vip;

/// <summary>What a feature gives members once, while it runs, as their page shows it.</summary>
/// <param name="Boost">Its name in <see cref="VipBoostsManager"/>.</param>
/// <param name="Picture">The name of a picture.</param>
/// <param name="Unit">The key of a text.</param>
/// <param name="Claim">Asks the server for it, on behalf of the page. The action is for the case that nothing comes of it.</param>
public sealed record VipPresent(string Boost, string Picture, string Unit, Action<Node, Action> Claim)
{
    /// <summary>An event may have ended since the present was announced, or not yet be open to the player.</summary>
    public Func<bool> CanBeHad { get; init; } = static () => true;

    /// <summary>What all other players have of it; null for nothing.</summary>
    public FreeShare? ForAll { get; init; }
}

/// <param name="Claim">As that of the present.</param>
public sealed record FreeShare(Func<int> Count, Action<Node, Action> Claim);

public static class VipPresents
{
    public static void VipPresent(this Catalog catalog, VipPresent present) => catalog.Add(present.Boost, present);

    /// <summary>The presents that wait for the player.</summary>
    internal static List<Node> MakeRows(Node page)
    {
        var boosts = UserManager.I.userData!.Part<VipBoostsManager>();
        return [.. Stage.Current.Catalog.All<VipPresent>().Select(static entry => entry.Value)
            .Where(present => boosts.IsBoostClaimable(present.Boost) && present.CanBeHad())
            .Select(present => MakeRow(present, boosts.GetBoostByBoostID(present.Boost)!, page))];
    }

    private static ListRow MakeRow(VipPresent present, VipBoost boost, Node page)
    {
        var take = new Button("TAKE_IT") { Name = $"Take {present.Boost}", Kind = ButtonKind.Price, Format = ButtonSize.Small, MinWidth = 112 };
        take.Clicked += () =>
        {
            take.Interactable = false;
            present.Claim(page, () => take.Interactable = true);
        };
        return new ListRow
        {
            Picture = new Sprite(present.Picture) { Size = new Vector2(52) },
            Title = (boost.Value > 0 ? boost.Value : boost.Rewards.Count).ToString(CultureInfo.InvariantCulture),
            Detail = present.Unit,
            Children = { take },
        };
    }
}
