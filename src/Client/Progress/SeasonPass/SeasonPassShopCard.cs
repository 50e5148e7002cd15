using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Progress;

/// <summary>The pass among the offers of the store.</summary>
internal sealed class SeasonPassShopCard : Node
{
    protected override void Build()
    {
        Surface = new PanelSurface { Rarity = Rarity.Epic };
        var pass = UserManager.I.userData!.Part<SeasonPass>();
        var buyButton = new BuyButton { Name = "BuyPass" };
        SeasonPassOffer.Prepare(buyButton, pass);
        var hourglass = new SeasonHourglass { Scale = new Vector2(.8f) };
        hourglass.Show(pass.Data?.seasonEndTime ?? 0, SeasonPass.Table.GetSeasonInfo(pass.Data?.seasonNumber ?? 0).bonusDice?.FirstOrDefault());
        Children.Add(new Row
        {
            Inset = 0,
            Padding = (36, 12, 24, 12),
            Gap = 16,
            Children =
            {
                new Column
                {
                    Grow = 1,
                    Gap = 12,
                    Align = Align.Start,
                    Children = { new Locale("SEASON_PASS") { Style = Styles.Title }, new Locale("SP_OFFER") { Style = Styles.Body }, buyButton },
                },
                new Node { Size = new Vector2(200, 250), Children = { hourglass } },
            },
        });
    }
}
