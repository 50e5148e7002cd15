/*
 * Registers two things with the catalog: a figure that shows which packs a stake can bring, and
 * the news of a pack won at the end of a game. Both are worked out from the data given when they
 * are asked for, and null means nothing to show.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Table;
using Ruzizezare.Protocol.Cards;

namespace Ruzizezare.Client.Cards;

/// <summary>Games bring packs: stakes say so before, and the end of a game afterwards.</summary>
internal sealed class CardGamesContent : IContent
{
    /// <summary>
    /// The figure needs a live album or one whose event id is still empty, and at least one pack
    /// type for the stake. Of the types 1, 2 and 4 it pictures the first and gives the last as the
    /// alternative.
    /// </summary>
    public void AddTo(Catalog catalog)
    {
        // The stakes show before the server has told of the album.
        catalog.ArenaFigure("card-packs", order: 8, static stake => CardCollectionManager.IsUnlocked && CardCollectionManager.Own is { IsLive: true } or { EventId: "" }
            && ConfigManager.I.GetConfig<CardCollectionDispensationConfig>().GetAvailablePackTypesForDispensationId(stake.ccDispensationId) is { Count: > 0 } packs
            ? new(CardPackReward.GetPicture(packs[0]), "+1") { OrElse = packs.Count > 1 ? CardPackReward.GetPicture(packs[^1]) : null } : null);
        catalog.GameEndNews("card-collection", order: 60, static game => game.Result.cCCardPackRoomData is { PackType: > 0 and var type } ? new EndNews("album")
        {
            State = NewsState.Ready,
            Weight = 70,
            Gain = "+1",
            Title = "CARD_PACK_WON",
            Art = new Sprite(CardPackReward.GetPicture(type)) { Size = new(66, 88) },
            Action = new("OPEN_IT", static button => PackModal.Open(left: () =>
            {
                // The news settles only once no unopened pack is left. The button may be gone by
                // the time the pack modal is left, hence the check that it is alive.
                if (button.IsAlive && CardCollectionManager.Own?.Album.GetTotalUnopenedPacksCount() == 0)
                    button.Settle();
            })),
        } : null);
    }
}
