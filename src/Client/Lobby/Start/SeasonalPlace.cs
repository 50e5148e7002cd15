using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Lobby;

namespace Ruzizezare.Client.Lobby;

/// <summary>At certain times of the year the first screen shows another place. It comes in over the usual one.</summary>
internal sealed class SeasonalPlace : Node
{
    private const float FadeSeconds = .5f;

    protected override void OnStart()
    {
        base.OnStart();
        Inset = 0;
        if (ConfigManager.I.GetConfig<LoadingSceneConfig>().GetLoadingSceneItem(Launch.Current.Clock.GetUtcNow())?.LoadingBg is not { } name || Stage.Catalog.Find<PlaceRoom>(name) is not { } place)
            return;
        Surface = place;
        Alpha = 0;
        this.FadeTo(1, FadeSeconds);
    }
}
