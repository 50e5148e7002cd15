using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>
/// All that stands on the table. In a narrow window it is the page, which makes room for a banner at the foot of the screen as soon as there is
/// one; in a wide one it fills the window. A player who drags the edge over the border between the two finds every thing in its other place, as it was.
/// </summary>
public sealed class GameSceneAdjuster : BaseComponent
{
    /// <summary>The table needs this height, of which the lowest part is free.</summary>
    private const float LeastHeight = 1136, FreeFoot = 34;

    public const float BannerHeight = 90;

    private const float AboveBanner = 12, MessageRise = 46, NoticeAboveFoot = 25;

    private bool hasBanner;

    /// <summary>All has taken its place. Null in a narrow window.</summary>
    public event Action<DeskPlan?>? Adjusted;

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
        (ModalManager.I.FindMessagePlace, ModalManager.I.FindNoticePlace, ModalManager.I.FindToastPlace) = (FindMessagePlace, FindNoticePlace, FindToastPlace);
    }

    protected override void OnDestroy()
    {
        Stage.Resized -= Adjust;
        ModalManager.Instance?.FindMessagePlace = ModalManager.UsualMessagePlace;
        ModalManager.Instance?.FindNoticePlace = ModalManager.UsualMessagePlace;
        ModalManager.Instance?.FindToastPlace = ModalManager.PageTop;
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
        // The column changes its side.
        eventsToListen[EventType.LocaleChange] = _ => Adjust();
    }

    private void Adjust()
    {
        var desk = DeskPlan.Now;
        if (desk != null)
        {
            if (hasBanner)
                desk = desk with { Column = desk.Column with { Bottom = desk.Column.Bottom - BannerHeight - AboveBanner } };
            Left = Right = -Stage.Side;
            Height = desk.Height;
            Scale = Vector2.One;
        }
        else
        {
            // In a low window the table has no room to give, so it is shown a little smaller.
            var room = Stage.Size.Y - (hasBanner ? BannerHeight - FreeFoot : 0);
            Left = Right = 0;
            Height = Math.Max(room, LeastHeight);
            Scale = new Vector2(Math.Min(1, room / LeastHeight));
        }
        foreach (var part in FindAll<IFurniture>().ToArray())
            part.TakePlace(desk);
        Adjusted?.Invoke(desk);
    }

    /// <summary>The large board at which one plays. Before and after the game other pages cover it, and have their middle in the window's.</summary>
    private static DeskPlan? DeskInUse => GameManager.I.gameState is GameState.Toss or GameState.Active ? DeskPlan.Now : null;

    /// <summary>Between the points, and above the dice.</summary>
    private static Vector2 FindMessagePlace() =>
        DeskInUse is { } desk ? new Vector2(desk.Board.MidX - desk.Width / 2, MessageRise * desk.BoardScale) : ModalManager.UsualMessagePlace();

    /// <summary>In a narrow window, and on all pages that cover the table, the foot is free below the last button.</summary>
    private Vector2 FindNoticePlace() => DeskInUse == null ? new(0, NoticeAboveFoot - Stage.Size.Y / 2) : FindMessagePlace();

    /// <summary>Over the pot, where it hides no checker and no clock.</summary>
    private SKRect? FindToastPlace() => DeskInUse is { } desk
        ? SKRect.Create(desk.Column.Left - Stage.Side, desk.Column.Top + DeskMiddle.PotTop, desk.Column.Width, 0)
        : null;
}
