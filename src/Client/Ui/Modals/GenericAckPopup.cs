/*
 * Shows a heading, two texts and a single button, all but the button's label taken from
 * GenericAckParams. Build wires the button, Initialize fills in the texts and keeps the params in
 * told, and a press on the button runs their action and then closes the modal.
 */
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Ui;

/// <summary>Tells something about a feature that needs no more than an "okay".</summary>
public sealed class GenericAckPopup : BaseModal
{
    private readonly Locale header = new() { Style = Styles.Title with { Size = 32, LineHeight = 38 }, Align = Align.Center };
    private readonly Locale subText1 = new() { Style = Styles.Label, Align = Align.Center };
    private readonly Locale subText2 = new() { Style = Styles.Body, Align = Align.Center, Balances = true };
    private readonly Button okay = new("OKAY") { Height = 68, MinWidth = 280 };
    private GenericAckParams? told;

    public sealed class GenericAckParams : ModalData
    {
        public string FeatureLocaleTag = "", SubText1LocaleTag = "", SubText2LocaleTag = "";
        public Action? OnClickOk;
    }

    protected override void Build()
    {
        Children.Add(container = new DialogFrame { Children = { header, subText1, subText2, new DialogButtons { Children = { okay } } } });
        okay.Clicked += OnClickOk;
    }

    public override void Initialize(ModalData? data)
    {
        // Null or data of another type changes nothing: the texts and told stay as they were.
        if (data is not GenericAckParams news)
            return;
        told = news;
        header.SetLocaleText(news.FeatureLocaleTag);
        subText1.SetLocaleText(news.SubText1LocaleTag);
        subText2.SetLocaleText(news.SubText2LocaleTag);
    }

    private void OnClickOk()
    {
        // Runs before the closing, so an exception here would leave the modal open. Closing in
        // another way does not run the action.
        told?.OnClickOk?.Invoke();
        CloseModal();
    }
}
