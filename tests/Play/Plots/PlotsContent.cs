using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;

namespace Ruzizezare.Play.Plots;

/// <summary>The client's side: a thing in the lobby, a mark and a meter at the table, and a word at the game's end.</summary>
internal sealed class PlotsContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<Plots>();
        catalog.PlayerNews<Plots, PlotsData>(PlotsURI.Data, static (plots, data) => plots.Seeds = data.seeds);
        catalog.Feature(PlotNumbers.Feature, static () => new FeatureInfo
        {
            FeatureType = PlotNumbers.Feature,
            AssetsRef = new() { TitleLocaleTag = "Plots", FeatureSprite = "lobby/season" },
        });
        catalog.LobbyThing("plots", new(CabinetRow.Lasting, Place: 90) { Feature = PlotNumbers.Feature, Waits = static () => Plots.Own.Harvests, Open = static () => { } });
        catalog.CheckerMark(PlotNumbers.Seedling, new() { Picture = static () => "modes/tokens/plane" });
        catalog.Meter("plots", order: 90, static game => new AmmoMeter("events/icons/dice", PlotNumbers.Seeds, game, static seeds => new(seeds % Plots.Harvest, Plots.Harvest, Reward: 1)) { Balance = Plots.Own.Harvests });
        catalog.GameEndNews("plots", order: 90, static game => new EndNews("season") { State = NewsState.Ready, Weight = 100, Title = "Plots" });
    }
}

/// <summary>What the client knows of the player's plots.</summary>
internal sealed class Plots : PlayerPart
{
    public static Plots Own => UserManager.I.userData!.Part<Plots>();

    public static int Harvest => ConfigManager.I.GetConfig<PlotsConfig>().harvest;

    public int Seeds { get; set; }

    public int Harvests => Seeds / Harvest;

    /// <summary>What a game has brought may have been lost with the line.</summary>
    public override void OnReconnected() => Ask(PlotsURI.Data);
}
