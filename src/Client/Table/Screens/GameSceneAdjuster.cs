using System.Numerics;

namespace Ruzizezare.Client.Table;

/// <summary>
/// All that stands on the table. It makes room for a banner at the foot of the screen as soon as there is one; what opens over the table keeps
/// the whole screen.
/// </summary>
public sealed class GameSceneAdjuster : BaseComponent
{
    /// <summary>The table needs this height, of which the lowest part is free.</summary>
    private const float LeastHeight = 1136, FreeFoot = 34;

    private const float BannerHeight = 90;

    private bool hasBanner;

    public GameSceneAdjuster()
    {
        Left = Right = Top = 0;
        Pivot = new Vector2(.5f, 1);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Stage.Resized += Adjust;
        Adjust();
    }

    protected override void OnDestroy()
    {
        Stage.Resized -= Adjust;
        base.OnDestroy();
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.BannerAdsToggled] = data =>
        {
            data.GetValue(out hasBanner);
            Adjust();
        };
    }

    /// <summary>In a low window the table has no room to give, so it is shown a little smaller.</summary>
    private void Adjust()
    {
        var room = Stage.Size.Y - (hasBanner ? BannerHeight - FreeFoot : 0);
        Height = Math.Max(room, LeastHeight);
        Scale = new Vector2(Math.Min(1, room / LeastHeight));
    }
}
