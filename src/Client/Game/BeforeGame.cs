using Ruzizezare.Client.Ui;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

internal sealed record GameStartOffer(int Order, Func<GameConfiguration, Action, bool> Offers);

/// <summary>
/// What features offer a player who is about to look for a game.
/// <code>
/// catalog.GameStartOffer("re-roll-ad", order: 10, static (game, start) => …);
/// </code>
/// </summary>
public static class BeforeGame
{
    /// <param name="offers">Answers true if it has something to offer, and then starts the game itself, whatever the player says to it.</param>
    public static void GameStartOffer(this Catalog catalog, string feature, int order, Func<GameConfiguration, Action, bool> offers) =>
        catalog.Add(feature, new GameStartOffer(order, offers));

    /// <summary>Starts the game, after one offer at most.</summary>
    public static void Start(GameConfiguration game, Action start)
    {
        var stage = Stage.Current;
        var hasOffered = false;
        foreach (var (feature, offer) in stage.Catalog.All<GameStartOffer>().OrderBy(static entry => entry.Value.Order))
            if (!hasOffered)
                stage.Log.Guard(null, $"{feature}, before a game,", () => hasOffered = offer.Offers(game, start));
        if (!hasOffered)
            start();
    }

    /// <summary>Such a game costs all the gold that the player has.</summary>
    public static void AskToGoAllIn(Action start) => ModalManager.I.OpenCommonModal(new CommonModalParams
    {
        heading = "GO_ALL_IN",
        message = "ALL_IN_CONFIRM_BODY",
        stubborn = true,
        greenBtnName = "ALL_IN",
        greenBtnAction = _ =>
        {
            start();
            ModalManager.I.CloseCommonModal();
        },
        redBtnName = "NOPE",
        redBtnAction = static _ => ModalManager.I.CloseCommonModal(),
    });
}
