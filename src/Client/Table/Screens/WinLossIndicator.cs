using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>Tells a spectator who has won the game that he watched.</summary>
public sealed class WinLossIndicator : Row, IWinLossIndicator, IFurniture
{
    private const float FadeSeconds = 1, Stays = 2;

    /// <summary>So many seconds the tournament's own picture waits before it shows the result.</summary>
    private const int ResultDelay = 8;

    private readonly Label winInfo = new() { Style = Styles.Title };
    private Sequence? seq;

    protected override void Build()
    {
        Height = 92;
        Padding = (40, 0);
        Surface = new BrassSurface();
        Active = false;
        Children.Add(winInfo);
    }

    /// <summary>In the middle of the board.</summary>
    void IFurniture.TakePlace(DeskPlan? desk) => AnchoredPosition = AnchoredPosition with { X = desk == null ? 0 : desk.Board.MidX - desk.Width / 2 };

    public void StartAnim(string playerName, Action<int> done)
    {
        seq?.Kill();
        winInfo.Text = LocaleManager.I.GetLocaleString("X_WON", ("XYZ_NAME", playerName));
        Alpha = 0;
        seq = new Sequence().Append(this.FadeTo(1, FadeSeconds).With(Eases.InOutQuad)).Wait(Stays).Call(() => done(ResultDelay));
        seq.For(this);
    }
}
