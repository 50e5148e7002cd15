using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Table;

/// <summary>
/// Asks the player who wants to leave a running game, and says what it would cost. Only the server knows, and the game goes on behind the question:
/// so the server is asked again and again.
/// </summary>
public sealed class ExitPopupModal : CommonModal
{
    private const double AsksEvery = 1;

    private readonly Sprite lost = new("coin") { Size = new Vector2(30) };
    private readonly Label loseAmountText = new() { Style = Styles.Number };
    private readonly Label loseAmountInfo = new() { Style = Styles.Small };
    private readonly Spinner spinner = new();
    private Row goldContainer = null!;
    private Column price = null!;

    protected override void Build()
    {
        base.Build();
        goldContainer = new Row { Gap = 8, Children = { lost, loseAmountText } };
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
        eventsToListen[EventType.OnReceivePredictWinType] = data => ShowPrice(((EventData<PredictWinType>)data!).value);
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        price.Active = GameManager.I is { gameConfiguration: { } game, Kind: var kind } && kind.CostsToLeave(game);
        ShowPrice(null);
        CancelCalls(nameof(AskForPrice));
        if (price.Active)
            Every(AsksEvery, AskForPrice, firstAfter: 0, name: nameof(AskForPrice), realTime: true);
    }

    /// <summary>Once the player has left, the server knows of no game that could cost anything.</summary>
    public override void Hide()
    {
        CancelCalls(nameof(AskForPrice));
        base.Hide();
    }

    private static void AskForPrice() => GameManager.I.SendMessageToRouter(new PredictWinTypeMessage { Payload = new PredictWinType() }, GamePayloadURI.PredictWinType);

    /// <summary>Escape has asked, and takes the question back: the player stays. A click beside it is meant for the board, and decides nothing.</summary>
    public override void OnBackBtn(EventData? data)
    {
        if (!ModalManager.I.IsTopModal(this))
            return;
        AudioManager.I.PlayClickEffect();
        CloseModal();
    }

    /// <param name="forecast">Null while the answer is on its way.</param>
    private void ShowPrice(PredictWinType? forecast)
    {
        spinner.Active = forecast == null;
        goldContainer.Active = loseAmountInfo.Active = forecast != null;
        if (forecast == null)
            return;
        var stake = (GameManager.I.gameData?.betPool ?? 0) - forecast.ticketPays;
        var gold = stake + forecast.penaltyAmount;
        var isOnTicket = forecast.ticketPays > 0;
        if (!string.IsNullOrEmpty(forecast.question))
            message.SetLocaleText(forecast.question);
        lost.PictureName = gold > 0 || !isOnTicket ? "coin" : "common/ticket";
        loseAmountText.Text = NumberFormatter.ToSimpleK(gold > 0 ? gold : forecast.ticketPays);
        loseAmountInfo.Text = string.Join(" + ", GetParts().Select(static part => LocaleManager.I.GetLocaleString(part)));

        IEnumerable<string> GetParts()
        {
            if (isOnTicket)
                yield return "FREE_TICKET";
            if (stake > 0 || !isOnTicket)
                yield return isOnTicket ? "ENTRY_FEE_TOO" : "ENTRY_FEE";
            if (forecast is { winType: not WinType.Normal, penaltyAmount: > 0 })
                yield return forecast.winType == WinType.Gammon ? "GAMMON_PENALTY" : "RUZIZEZARE_PENALTY";
        }
    }
}
