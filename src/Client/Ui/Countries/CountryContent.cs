/*
 * Adds the flags to the catalog, then one sample of the phone number field and one of the flags in
 * a grid.
 */
using Ruzizezare.Client.Ui.Gallery;

namespace Ruzizezare.Client.Ui;

internal sealed class CountryContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        // Flags go in first, so that the grid's search by Folder finds them whenever its sample is
        // built.
        Flag.AddTo(catalog);
        catalog.Sample("widgets/phone", () =>
        {
            var phone = new PhoneNumberLayout { Width = 520 };
            phone.Setup();
            return phone;
        });
        catalog.Sample("widgets/flags", () => new Grid
        {
            Width = 620,
            Columns = 12,
            Gap = 6,
            Children = { catalog.All<Picture>().Where(static picture => picture.Key.StartsWith(Flag.Folder, StringComparison.Ordinal)).Select(static picture => new Sprite(picture.Value)) },
        });
    }
}
