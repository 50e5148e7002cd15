using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Ui;

/// <summary>Keeps the player from doing anything until an answer has come. It is there and gone at once, and no key closes it.</summary>
public sealed class LoaderModal : BaseModal
{
    /// <summary>Most answers come sooner, and a sign that only flashes tells the player nothing.</summary>
    private const float ShowsAfter = .25f, FadeSeconds = .12f;

    private readonly Locale message = new() { Style = Styles.Label, Align = Align.Center };

    protected override void Build()
    {
        stubborn = true;
        Children.Add(container = new Panel
        {
            MinWidth = 240,
            MaxWidth = 480,
            Padding = 32,
            Gap = 20,
            CatchesPointer = true,
            Children = { new Spinner { Width = 56, Height = 56 }, message },
        });
    }

    public override void Initialize(ModalData? data) => message.SetLocaleText(((ModalData<string>)data!).value);

    public override void Show()
    {
        showSeq?.Kill();
        darkBackground!.Strength = container.Alpha = 0;
        Active = true;
        showSeq = new Sequence().Wait(ShowsAfter).Append(container.FadeTo(1, FadeSeconds)).Join(Darken(1, FadeSeconds));
    }

    public override void Hide()
    {
        showSeq?.Kill();
        HideDone();
    }
}
