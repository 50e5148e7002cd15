using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>Asks whoever wants to leave a running game, and tells him what it would cost. Only the server knows: it is asked meanwhile.</summary>
public sealed class ExitPopupModal : CommonModal
{
    private readonly Label loseAmountText = new() { Style = Styles.Number };
    private readonly Label loseAmountInfo = new() { Style = Styles.Small };
    private readonly Spinner spinner = new();
    private Row goldContainer = null!;
    private Column price = null!;

    protected override void Build()
    {
        base.Build();
        goldContainer = new Row { Gap = 8, Children = { new Sprite("coin") { Size = new Vector2(30) }, loseAmountText } };
        // Between the question and its answers.
        container.Children.Insert(container.Children.Count - 1, price = new Column
        {
            Padding = (18, 14),
            Gap = 2,
            MinHeight = 84,
            Justify = Align.Center,
            Surface = new WellSurface(18),
            Children = { spinner, goldContainer, loseAmountInfo },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnReceivePredictWinType] = data => OnReceivePredictWinType(((EventData<PredictWinType>)data!).value);
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        price.Active = GameManager.I is { gameConfiguration: { } game, Kind: var kind } && kind.CostsToLeave(game);
        ShowAmount(null, WinType.Normal);
        if (price.Active)
            GameManager.I.SendMessageToRouter(new PredictWinTypeMessage { Payload = new PredictWinType() }, GamePayloadURI.PredictWinType);
    }

    /// <summary>Escape has asked, and takes the question back: he stays. A click beside it is meant for the board, and decides nothing.</summary>
    public override void OnBackBtn(EventData? data)
    {
        if (ModalManager.I.IsTopModal(this))
            CloseModal();
    }

    private void OnReceivePredictWinType(PredictWinType forecast) =>
        ShowAmount(forecast.penaltyAmount + (GameManager.I.gameData?.betPool ?? 0), forecast.winType);

    /// <summary>Null while the answer is on its way.</summary>
    private void ShowAmount(long? amount, WinType winType)
    {
        spinner.Active = amount == null;
        goldContainer.Active = loseAmountInfo.Active = amount != null;
        var texts = LocaleManager.I;
        loseAmountText.Text = NumberFormatter.ToSimpleK(amount ?? 0);
        loseAmountInfo.Text = texts.GetLocaleString("ENTRY_FEE") + winType switch
        {
            WinType.Gammon => " + " + texts.GetLocaleString("GAMMON_PENALTY"),
            WinType.Ruzizezare => " + " + texts.GetLocaleString("RUZIZEZARE_PENALTY"),
            _ => "",
        };
    }
}
