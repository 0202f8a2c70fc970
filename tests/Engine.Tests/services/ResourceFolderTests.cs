/*
 * Checks how ResourceFolder turns a path into an object: which paths find a file, what is
 * remembered between loads and how the result's type is chosen. The constructor writes a small
 * tree into a temporary folder and collects log texts in heard. The tests load from that tree and
 * add files to it where they need more. xunit builds a new instance for each test case, so neither
 * files nor log lines carry over.
 */
using Felthaven.Core.Data;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Services;
using Felthaven.Engine.Services.Resources;

namespace Felthaven.Engine.Tests.Services;

public sealed class ResourceFolderTests : StageTest
{
    readonly TestFolder folder = new();
    readonly List<string> heard = [];
    readonly ResourceFolder resources;

    public ResourceFolderTests()
    {
        GameLog log = new();
        log.Heard += entry => heard.Add(entry.Text);
        resources = new ResourceFolder(folder.At("resources"), log);
        // Lies one level above the resource root, where a path with ".." would reach it if the
        // folder followed such a path.
        folder.Write("secret.txt", "outside");
        folder.Write("resources/Table/English.txt", "1\tHello");
        folder.Write("resources/Table/.hidden", "dot");
        folder.Write("resources/Table/v1.2.txt", "two dots");
    }

    [Theory]
    [InlineData("Table/English", "1\tHello")]
    [InlineData("Table/English.csv", "1\tHello")]
    [InlineData("Table/v1.2.txt", "two dots")]
    [InlineData("Table/english", null)]
    [InlineData("Table", null)]
    [InlineData("Table/", null)]
    [InlineData("", null)]
    [InlineData("../secret", null)]
    [InlineData("Table/../../secret", null)]
    [InlineData("..\\secret", null)]
    [InlineData("Table/\0", null)]
    public void A_path_finds_what_lies_below_the_folder_and_nothing_else(string path, string? text)
    {
        Assert.Equal(text, resources.Load<TextAsset>(path)?.Text);
        // The list pattern matches exactly one entry, so a miss must log a single line, not one
        // for each extension tried.
        Assert.Equal(text == null, heard is [string line] && line.EndsWith(" Not found.", StringComparison.Ordinal));
    }

    [Fact]
    public void A_rooted_path_is_not_found() => Assert.Null(resources.Load(folder.At("secret")));

    [Fact]
    public void Found_resources_are_remembered_and_missing_ones_are_not()
    {
        // The miss must come before the file exists: a remembered null would make the next load
        // fail too.
        Assert.Null(resources.Load("Late"));
        folder.Write("resources/Late.txt", "here");
        object? late = resources.Load("Late");
        Assert.NotNull(late);
        resources.UnloadUnused();
        Assert.Same(late, resources.Load("Late"));
    }

    [Fact]
    public void Each_kind_has_its_reader_and_templates_are_resources_too()
    {
        new Texture(3, 2, Colour.White).SavePng(folder.At("resources/Icon.png"));
        Assert.Equal(3, resources.Load<Texture>("Icon")?.Width);
        Assert.IsType<Texture>(resources.Load("Icon.png"));
        // The requested type picks the reader, so the same PNG also loads as a TextAsset.
        Assert.NotNull(resources.Load<TextAsset>("Icon"));
        Assert.Null(resources.Load<Texture>("Table/English"));
        folder.Write("resources/Broken.png", "no picture");
        Assert.Null(resources.Load("Broken"));

        resources.ReadAs(".shape", static file => new Uri($"shape:{file.Text}"));
        folder.Write("resources/Cue.shape", "long");
        Assert.Equal("shape:long", resources.Load<Uri>("Cue")?.ToString());

        Templates.Add("Test/Card", static () => new SceneObject());
        // The template is found with the extension added to its key, and the last part of the path
        // names what it builds.
        Assert.Equal("Card", resources.Load<Template>("Test/Card.template")?.Build()?.Name);
    }

    public override void Dispose()
    {
        base.Dispose();
        folder.Dispose();
    }
}
