/*
 * Registers the shared modals in the catalog under the names they are opened by, and adds gallery
 * samples that open them with example data. The registrations matter to the whole program, since
 * ModalManager.OpenModal finds a modal's maker by name and only logs an error when there is none.
 * The samples mostly go through the same openers as the features do. The two nested classes give
 * the abstract sheet and callout popups something to show.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Ui.Gallery;

namespace Ruzizezare.Client.Ui;

/// <summary>The modals that every feature uses, and their pages in the gallery.</summary>
internal sealed class ModalContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Modal<CommonModal>(ModalNames.CommonModal);
        // The same class under a second name: ModalManager keeps one instance for each name, so a
        // generic popup can be open together with a common modal instead of replacing its
        // question.
        catalog.Modal<CommonModal>(ModalNames.GenericPopup);
        catalog.Modal<GenericAckPopup>(ModalNames.GenericAckPopup);
        catalog.Modal<LoaderModal>(ModalNames.LoaderModal);
        catalog.Modal<FloatMessageModal>(ModalNames.FloatMessage);
        catalog.Modal<FloatMessageModal>(ModalNames.DebugFloatMessage);
        catalog.Modal<GameToast>(ModalNames.GameToast);
        catalog.Modal<ChooseLangModal>(ModalNames.SelectLanguageModal);
        catalog.Modal<InfoSheet>(nameof(InfoSheet));

        catalog.ModalSample("modals/question", modals => modals.OpenGameQuit());
        // The text is the button's label. No callback is given, so the button only closes the
        // dialog.
        catalog.ModalSample("modals/notice", modals => modals.OpenNoNetworkModal("OKAY"));
        catalog.ModalSample("modals/acknowledge", modals => modals.OpenModal(ModalNames.GenericAckPopup, new GenericAckPopup.GenericAckParams
        {
            FeatureLocaleTag = "UPGRADE_QUES",
            SubText1LocaleTag = "WILL_BE_UPDATED",
            SubText2LocaleTag = "NO_INTERNET_CHECK",
        }));
        catalog.ModalSample("modals/loader", modals => modals.OpenLoaderModal("NO_INTERNET"));
        // The message closes after six seconds: one for the rise, then the five given here.
        catalog.ModalSample("modals/float", modals => modals.OpenFloatMessage("SOMETHING_WENT_WRONG", 5));
        catalog.ModalSample("modals/language", modals => modals.OpenChooseLangModal());
        catalog.ModalSample("modals/info", static modals => modals.OpenInfoSheet(InfoSample(3)));
        catalog.ModalSample("modals/info-long", static modals => modals.OpenInfoSheet(InfoSample(4)));
        // Opened with its own maker, so the name needs no entry in the catalog; it still serves as
        // the key under which the instance is kept and closed.
        catalog.ModalSample("modals/sheet", static modals => modals.OpenModalByTemplate("sheet", static () => new SampleSheet()));
        // The vector is the world position that the callout grows from; it has to come as
        // ModalData<Vector2>, or CalloutPopup would not take it.
        catalog.ModalSample("modals/callout", static modals => modals.OpenModalByTemplate("callout", static () => new SampleCallout(), new ModalData<Vector2>(new(-120, -200))));
        catalog.ModalSample("modals/toast", modals => modals.OpenModal(ModalNames.GameToast, new GameToastParams
        {
            uniqueId = "sample",
            type = ToastType.GameInvite,
            playerName = "Leyla",
            message = "INVITED_YOU",
            greenBtnName = "JOIN",
            redBtnName = "CANCEL",
        }));
    }

    /// <summary>
    /// Take cuts the four examples down to the wanted number: 3 leaves out the gems and shows the
    /// strip, 4 gives all of them and no strip. More than 4 would still give four.
    /// </summary>
    private static InfoSheetData InfoSample(int steps) => new("HYPERGAMMON", new Sprite("trophy") { Size = new Vector2(180) },
    [
        .. new[] { ("CLASSIC", "checkers"), ("HYPERGAMMON", "checkers/three"), ("REWARD_GOLD", "chest/garnet"), ("REWARD_GEMS", "gem") }.Take(steps).Select(static step =>
            new InfoStep(step.Item1, "NO_INTERNET_CHECK", new InfoTray { Children = { new Sprite(step.Item2) { Size = new Vector2(96, 72) } } })),
    ])
    {
        Strip = steps > 3 ? null : new Node { Left = 0, Right = 0, Height = 146, Surface = new WellSurface(20) },
    };

    private sealed class SampleSheet : SlidingPopup
    {
        protected override void Build()
        {
            maxHeight = 900;
            Children.Add(container = new SheetFrame
            {
                Height = 420,
                Children =
                {
                    new Label("Leyla") { Style = Styles.Title },
                    new ListPanel { Children = { new ListRow { Title = "CLASSIC", Detail = "124" }, new ListRow { Title = "HYPERGAMMON", Detail = "31" } } },
                },
            });
        }
    }

    private sealed class SampleCallout : CalloutPopup
    {
        /// <summary>
        /// The panel has to be assigned to container as well as added, because CalloutPopup places
        /// and scales that field.
        /// </summary>
        protected override void Build() => Children.Add(container = new Panel { Width = 300, Children = { new Locale("WILL_BE_UPDATED") { Style = Styles.Label } } });
    }
}
