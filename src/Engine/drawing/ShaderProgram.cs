/*
 * Compiles and links a vertex and a pixel shader in the constructor, then binds the program and
 * sets its one vec2 uniform on each Use. The OpenGL context must be current for every call,
 * Dispose included.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Felthaven.Engine.Drawing;

/// <summary>A program for the graphics card, compiled from the code for corners and that for pixels.</summary>
sealed class ShaderProgram : IDisposable
{
    readonly GL gl;
    readonly uint program;
    readonly int uniform;

    /// <param name="uniform">The name of the value that each use sets.</param>
    public ShaderProgram(GL gl, string vertexCode, string pixelCode, string uniform = "")
    {
        this.gl = gl;
        program = gl.CreateProgram();
        uint vertex = Compile(ShaderType.VertexShader, vertexCode), pixel = Compile(ShaderType.FragmentShader, pixelCode);
        gl.LinkProgram(program);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0) throw new InvalidOperationException(gl.GetProgramInfoLog(program));
        // The linked program no longer needs the shader objects; being still attached, they are
        // freed only along with it.
        gl.DeleteShader(vertex);
        gl.DeleteShader(pixel);
        // Locations exist only after linking. An unknown name gives -1, which Uniform2 silently
        // ignores.
        this.uniform = gl.GetUniformLocation(program, uniform);
    }

    public void Use(Vector2 value = default)
    {
        gl.UseProgram(program);
        // Uniform2 writes to the program in use, so UseProgram has to come first.
        gl.Uniform2(uniform, value);
    }

    public void Dispose() => gl.DeleteProgram(program);

    uint Compile(ShaderType kind, string code)
    {
        uint shader = gl.CreateShader(kind);
        gl.ShaderSource(shader, code);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0) throw new InvalidOperationException(gl.GetShaderInfoLog(shader));
        gl.AttachShader(program, shader);
        return shader;
    }
}
