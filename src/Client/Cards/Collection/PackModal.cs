using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Cards;

namespace Ruzizezare.Client.Cards;

/// <summary>The packs that wait lie on a cloth. One after the other is torn open, over whichever page the player comes from.</summary>
public sealed partial class PackModal : BaseModal
{
    private enum Moment
    {
        Choosing,
        Waiting,   // for the server
        Revealing,
        Looking,
    }

    private Moment moment;
    private OpenedPack? opened;

    /// <summary>Opens the packs, over any page.</summary>
    /// <param name="left">Runs when the player is back there.</param>
    public static void Open(Action? left = null) => ModalManager.I.OpenModal(nameof(PackModal), left == null ? null : new ModalData<Action>(left));

    private static CardCollectionAlbumData Album => CardCollectionManager.Own!.Album;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnOpenCardCollectionPackResponse] = data =>
        {
            data.GetValue(out OpenedPack pack);
            moment = Moment.Revealing;
            Reveal(opened = pack);
        };
        // The album with the player's stars may come only now, and more packs.
        eventsToListen[EventType.OnCardCollectionDataUpdate] = _ =>
        {
            if (moment == Moment.Choosing)
                ShowPacks();
        };
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // What is in them can only be told from the album.
        CardCollectionManager.Own!.Fetch();
        AudioManager.I.PlayEffect(AudioClipNames.ccPacksOnScreen);
        Choose();
    }

    public override void HideDone()
    {
        base.HideDone();
        (ModalData as ModalData<Action>)?.value();
    }

    protected override bool Dismiss()
    {
        if (moment == Moment.Revealing)
            return false;
        if (moment == Moment.Looking)
            GoOn();
        else
            CloseModal();
        return true;
    }

    private void Choose()
    {
        moment = Moment.Choosing;
        opened = null;
        ShowPacks();
    }

    private void Open(int type)
    {
        if (moment != Moment.Choosing || Album.GetUnopenedCardPackCountForPackType(type) == 0)
            return;
        hint.Learn(CardCollectionManager.Own!.EventId);
        moment = Moment.Waiting;
        ShowWaiting(type);
        CardRequests.OpenPack(type, this, () =>
        {
            if (moment == Moment.Waiting)
                Choose();
        });
    }

    /// <summary>The player has seen the cards.</summary>
    private void GoOn()
    {
        if (moment != Moment.Looking || opened is not { } pack)
            return;
        moment = Moment.Revealing;
        PutAway(() => Completions.Celebrate(pack.Completion, () =>
        {
            if (IsAlive && Album.GetTotalUnopenedPacksCount() > 0)
                Choose();
            else if (IsAlive)
                CloseModal();
        }));
    }
}
